/*
 * Checks how a place is written to the journal and read back, which language is chosen, and how
 * time becomes text and points.
 */
import { expect, it, vi } from 'vitest'
import { fromSaved, languageFor, toSaved } from './context'
import { clockText, timeBonus } from './match'

vi.mock('./media', () => ({ hush() {} }))

it('keeps where a child is, in the form of the journal', () => {
  const place = { score: 37, game: 'PlayGame', level: 4, language: 'fr' } as const
  const text = '{"score":37,"game":"RovuRurer.PlayGame","level":4,"language":"fr"}'
  expect(JSON.stringify(toSaved(place))).toBe(text)
  expect(fromSaved(JSON.parse(text))).toEqual(place)
  expect(toSaved({ ...place, game: null }).game).toBe('')
})

it('takes nothing else out of the journal', () => {
  // Points as text, a game without its prefix, a level above 7, an unknown language: each is
  // dropped by itself.
  const odd = [null, { score: '37', game: 'LearnGame', level: 99, language: 'de' }, { game: '' }]
  expect(odd.map(fromSaved)).toEqual(odd.map(() => ({})))
  expect(() => fromSaved('text')).toThrow()
})

it('speaks three languages', () => {
  expect(['fr', 'en', 'pt', 'de', 'fr-FR'].map(languageFor)).toEqual(['fr', 'en', 'pt_BR', 'en', 'en'])
})

it('shows the time, and rewards what is left of it', () => {
  expect([0, 653, 600].map(clockText)).toEqual(['0:00,0', '1:05,3', '1:00,0'])
  expect([79, 100, 2000].map((tenths) => timeBonus(tenths, 10))).toEqual([3, 0, 0])
})
