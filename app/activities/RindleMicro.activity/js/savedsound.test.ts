import { expect, it } from 'vitest'
import { fromSaved, toSaved } from './savedsound'

it.each([
  ['the cat in the game', { simon: true, currentSimonMode: 'cat' }, 'simon', 'piano', 'cat'],
  ['both modes', { piano: true, simon: true, currentPianoMode: 'cow' }, 'piano', 'cow', 'piano'],
  [
    'an address as a sound',
    { currentPianoMode: '../../evil', currentSimonMode: 7 },
    'instruments',
    'piano',
    'piano',
  ],
])('opens an entry with %s', (_, saved, mode, currentPianoMode, currentSimonMode) => {
  expect(fromSaved(saved)).toEqual({ mode, currentPianoMode, currentSimonMode })
})

it('writes what other copies of the program read', () => {
  const state = { mode: 'simon', currentPianoMode: 'cow', currentSimonMode: 'cat' } as const
  expect(JSON.stringify(toSaved(state))).toBe(
    '{"piano":false,"currentPianoMode":"cow","simon":true,"currentSimonMode":"cat"}',
  )
})
