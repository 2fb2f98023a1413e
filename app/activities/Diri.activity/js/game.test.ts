import { describe, expect, it } from 'vitest'
import { dotsOf, type Place } from 'vorla-web/dots/dots'
import { isSolved, newGame, nextGame, play, solve, type Game } from './game'
import { fromSaved, toSaved } from './saved'

const blank = (size: number, turns = 1): Game => ({
  dots: dotsOf(size, size, () => 0),
  flips: [],
  turns,
  level: 4,
  line: '#123456',
})
/** Chance that repeats these numbers. */
const repeating = (...numbers: number[]) => {
  let next = 0
  return () => numbers[next++ % numbers.length]!
}

describe('a flip', () => {
  it.each<[string, Place, string]>([
    ['a corner', [0, 0], '1100 1000 0000 0000'],
    ['an edge', [0, 2], '0111 0010 0000 0000'],
    ['the inside', [2, 1], '0000 0100 1110 0100'],
  ])('turns %s and its neighbours', (_, place, columns) => {
    const { dots } = play(blank(4), place)
    expect(dots.map((column) => column.join('')).join(' ')).toBe(columns)
  })

  it('changes the line only at certain turns', () => {
    const lineAfter = (turns: number) => play(blank(4, turns - 1), [0, 0]).line
    expect([17, 21, 22, 32, 42, 52, 53].map(lineAfter)).toEqual([
      '#00ff1b',
      '#123456',
      '#c7ff00',
      '#ff7e00',
      '#ff410b',
      '#f00',
      '#123456',
    ])
  })
})

describe('a new game', () => {
  it.each([4, 5, 6, 7])('of %i × %i is solved by taking its flips back', (size) => {
    for (let round = 0; round < 50; round++) {
      let game = newGame(size, size, Math.random)
      expect(game.flips).toHaveLength(14)
      expect(isSolved(game.dots)).toBe(false)
      while (!isSolved(game.dots)) game = solve(game)
      expect(game.turns).toBeLessThanOrEqual(15)
      expect(solve(game)).toBe(game)
    }
  })

  it('is never solved already', () => {
    const same = Array<number>(28).fill(0) // fourteen times the same dot
    const game = newGame(4, 4, repeating(...same, 0.5, 0.5, ...same))
    expect(isSolved(game.dots)).toBe(false)
  })

  it('grows up to 7 × 7, and keeps its level', () => {
    const after = (size: number) => nextGame(blank(size), Math.random)
    expect([4, 6, 7].map((size) => after(size).dots.length)).toEqual([5, 7, 7])
    expect(after(4).level).toBe(4)
    expect(nextGame(play(blank(5), [0, 0]), Math.random).dots).toHaveLength(5) // not solved
  })
})

describe('a stored game', () => {
  const game = play(newGame(5, 4, Math.random), [4, 4])
  const saved = toSaved(game)

  it('comes back as it was', () => {
    expect(fromSaved(JSON.parse(JSON.stringify(saved)))).toEqual(game)
    expect(fromSaved({ ...saved, indcolour: '5px solid rgb(255, 65, 11)' })?.line).toBe('rgb(255, 65, 11)')
  })

  it('that was solved before the board grew can be opened', () => {
    const grown = { ...toSaved(blank(4)), startgridwidth: 5, startgridheight: 5 }
    expect(fromSaved(grown)?.dots).toHaveLength(4)
  })

  it.each([
    null,
    { ...saved, dots: [[0, 1], [1]] },
    {
      ...saved,
      dots: [
        [0, 2],
        [1, 0],
      ],
    },
    { ...saved, stack: [[5, 0]] },
    { ...saved, stack: [[1]] },
    { ...saved, turns: '3' },
  ])('that is none is refused: %j', (wrong) => expect(fromSaved(wrong)).toBeNull())
})
