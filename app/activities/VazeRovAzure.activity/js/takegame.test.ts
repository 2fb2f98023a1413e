import { expect, test } from 'vitest'
import { reverse, take, think, type TakeGame } from './takegame'

test('who takes the last item keeps the turn, and has lost', () => {
  const game: TakeGame = { items: 4, player: 0 }
  expect(take(game, 3)).toEqual({ items: 1, player: 1 })
  expect(take(reverse(game), 3)).toEqual({ items: 1, player: 0 })
  expect(take({ items: 1, player: 1 }, 1)).toEqual({ items: 0, player: 1 })
})

test('nobody takes none, more than three, or more than there are', () => {
  const game: TakeGame = { items: 2, player: 0 }
  for (const count of [0, -1, 1.5, 3, 4, NaN]) expect(take(game, count)).toBe(game)
})

/** The fewest and the most that the computer takes. */
const range = (items: number, level: number) => [0, 0.999].map((chance) => think(items, level, () => chance))

test.each([
  [4, 1, [3, 3]],
  [2, 1, [1, 1]],
  [7, 1, [1, 3]], // by chance
  [7, 2, [2, 2]],
  [5, 2, [1, 3]],
  [10, 2, [1, 3]],
  [12, 3, [3, 3]],
  [13, 3, [1, 3]],
  [1, 3, [1, 1]],
])('of %i items, the computer of level %i takes %j', (items, level, taken) => {
  expect(range(items, level)).toEqual(taken)
})

test('a hard computer that has once left 1, 5 or 9 always wins', () => {
  for (let items = 2; items <= 13; items++) {
    const left = items - think(items, 3, () => 0)
    if (items % 4 !== 1) expect(left % 4).toBe(1)
  }
})
