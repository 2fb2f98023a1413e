import { expect, it } from 'vitest'
import { answer, newGame, nextTurn, stepTime, type Colour, type Game } from './simon'

const [red, green, blue] = [0, 0.25, 0.99]
const give = (game: Game, ...colours: Colour[]) =>
  colours.reduce((now, colour) => answer(now, colour).game, game)

it('grows by a colour each turn, counts the score, and keeps it to be seen after a wrong one', () => {
  const first = give(nextTurn(newGame, red), 'Red')
  const second = give(nextTurn(first, blue), 'Red', 'Blue')
  expect([first.score, second.score]).toEqual([1, 4])

  const third = nextTurn(second, green)
  expect(third.correctSequence).toEqual(['Red', 'Blue', 'Green'])
  expect(answer(third, 'Red').outcome).toBe('unfinished')

  const { game: lost, outcome } = answer(give(third, 'Red'), 'Green') // it sounds like Blue
  expect([outcome, lost.level, lost.score]).toEqual(['wrong', 1, 4])
  expect(nextTurn(lost, red)).toMatchObject({ score: 0, correctSequence: ['Red'], userSequence: [] })
})

it('gets faster, but never so fast that nothing can be seen', () => {
  expect([1, 2, 3, 24, 30, 99].map(stepTime)).toEqual([1450, 1400, 1350, 300, 300, 300])
})
