import { expect, it } from 'vitest'
import { answered, asked, fromSaved, newGame } from './game'

const questions = [
  { question: '1+2', answer: 3, choices: [3, 4, 5, 6] },
  { question: '2+2', answer: 4, choices: [3, 4, 5, 6] },
]

it('counts right answers, and lets her try again after wrong ones', () => {
  const game = newGame(questions)
  expect(answered(game, 5)).toBe(game)
  const next = answered(game, 3)
  expect([next.score, asked(next).question]).toEqual([1, '2+2'])
  expect(asked(answered(next, 4)).question, 'after the last question').toBe('1+2')
})

const saved = {
  play: true,
  score: 1,
  timeremaining: 30,
  questions,
  questionNumber: 1,
  gameLevel: 'hard',
  gameOperation: 2,
}

it('goes on where it was left', () => {
  expect(fromSaved(saved)).toEqual({
    choice: { gameLevel: 'hard', gameOperation: 2 },
    going: { game: { questions, questionNumber: 1, score: 1 }, seconds: 30 },
  })
})

it.each([
  { play: false },
  { timeremaining: 0 },
  { timeremaining: 1e9 },
  { questions: [] },
  { score: 'many' },
])('begins anew after %o, with her level and operation', (change) => {
  const { choice, going } = fromSaved({ ...saved, ...change })
  expect([choice.gameLevel, going]).toEqual(['hard', null])
})
