/*
 * Checks the stepping through the missions and the strict reading of a saved list. The first test
 * needs the shared progress to start at 0.
 */
import { expect, it } from 'vitest'
import { choose, fromSaved, progress, scoreOf } from './progress'

it('goes round the missions in both directions', () => {
  choose(-1)
  expect(progress.chosen).toBe(11)
  choose(1)
  expect(progress.chosen).toBe(0)
})

it('takes what it has kept, and nothing else', () => {
  // The 12 here and the 11 above follow the number of missions.
  const won = Array.from({ length: 12 }, (_, mission) => mission === 0 || mission === 2)
  expect(fromSaved(JSON.parse(JSON.stringify(won)))).toEqual(won)
  expect(scoreOf(won)).toBe('2/12')
  for (const wrong of [won.slice(1), [...won, true], { 0: true }, null])
    expect(() => fromSaved(wrong)).toThrow()
})
