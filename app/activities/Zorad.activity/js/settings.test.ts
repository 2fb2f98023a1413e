/*
 * Checks that settings survive the trip into the journal and back, that an older form of entry is
 * still read, and that unusable values fall back. Each test measures against the same `fresh`
 * settings, which also serve as the fallback.
 */
import { expect, test } from 'vitest'
import { fromSaved, newSettings, toSaved } from './settings'

const fresh = newSettings('fr')

test('the journal keeps every setting as a text, and gives it back', () => {
  expect(toSaved(fresh, ['Salut'])).toEqual({
    speakArray: ['Salut'],
    mode: '1',
    numeyes: '2',
    eyetype: '1',
    rate: '150',
    pitch: '50',
    speaklang: 'fr',
  })
  // Pitch 0 survives because it is stored as the text "0", which is truthy in `between`.
  const settings = {
    ...fresh,
    mode: '3',
    numeyes: 5,
    eyetype: '2',
    rate: 10,
    pitch: 0,
    speaklang: 'de',
  } as const
  expect(fromSaved(toSaved(settings, []), fresh)).toEqual({ settings, sentences: [] })
})

test('an old entry is a list of sentences; each comes back once', () => {
  expect(fromSaved(['b', 'a', 'b'], fresh)).toEqual({ settings: fresh, sentences: ['a', 'b'] })
})

test('what makes no sense stays as it was', () => {
  const broken = {
    speakArray: 'x',
    mode: '9',
    numeyes: '1e9',
    eyetype: null,
    rate: '',
    pitch: 'deep',
    speaklang: 7,
  }
  expect(fromSaved(broken, fresh)).toEqual({ settings: fresh, sentences: [] })
  expect(fromSaved(null, fresh).settings).toEqual(fresh)
})
