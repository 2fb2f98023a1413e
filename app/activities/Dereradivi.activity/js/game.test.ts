import { describe, expect, it } from 'vitest'
import type { Place } from 'vorla-web/dots/dots'
import { newGame, press, type Game, type Kind } from './game'
import { fromSaved, toSaved } from './saved'

const white = (kind: Kind, robot = false): Game => newGame({ kind, set: 'rainbow', robot }, () => 0)

describe('a board', () => {
  it.each<[Kind, Place[]]>([
    [
      'horizontal',
      [
        [2, 1],
        [7, 1],
      ],
    ],
    [
      'vertical',
      [
        [2, 1],
        [2, 4],
      ],
    ],
    [
      'bilateral',
      [
        [2, 1],
        [7, 1],
        [2, 4],
        [7, 4],
      ],
    ],
  ])('%s is solved when the mirrored dots are alike', (kind, places) => {
    const games = places.map((_, index) => places.slice(0, index + 1).reduce(press, white(kind)))
    expect(games.map(({ solved }) => solved)).toEqual(places.map((_, index) => index === places.length - 1))
    const solved = games.at(-1)!
    expect(press(solved, [0, 0])).toBe(solved)
  })

  it.each<[Kind, number, number]>([
    ['horizontal', 5, 6],
    ['vertical', 10, 3],
    ['bilateral', 5, 3],
  ])('%s is solved with the robot by pressing each dot of one part', (kind, columns, rows) => {
    let game = newGame({ kind, set: 'buddy', robot: true }, Math.random)
    for (let dot = 0; dot < columns * rows; dot++)
      game = press(game, [dot % columns, Math.floor(dot / columns)])
    expect(game.solved).toBe(true)
  })

  it('begins again with white after the last colour', () => {
    let game = newGame({ kind: 'vertical', set: 'buddy', robot: false }, () => 0.99)
    game = press(game, [9, 5])
    expect(game.dots[9]).toEqual([3, 3, 3, 3, 3, 0])
  })
})

describe('a stored game', () => {
  const game = newGame({ kind: 'bilateral', set: 'rainbow', robot: true }, Math.random)

  it('comes back as it was', () => {
    expect(fromSaved(JSON.parse(JSON.stringify(toSaved(game))))).toEqual(game)
  })

  it.each([
    ['nothing', null],
    ['an unknown mirror', { ...toSaved(game), mode: 3 }],
    ['a smaller board', { ...toSaved(game), dots: [[0]] }],
    [
      'colours that the set lacks',
      { ...toSaved({ ...game, dots: game.dots.map(() => [8, 8, 8, 8, 8, 8]) }), buddy: true },
    ],
  ])('with %s is refused', (_, wrong) => expect(fromSaved(wrong)).toBeNull())
})
