import { hasEnd, type ClockState } from 'vorla-web/race/gameclock'
import { historyOf, record, type History } from 'vorla-web/kit/undo'
import type { Question } from './questions'
import { score } from './score'
import {
  given,
  markUseless,
  reached,
  stepOf,
  usefulOperators,
  type Operand,
  type Operator,
  type Step,
} from './steps'

/** Where the two numbers of a step lay on the board. */
export interface Move {
  readonly index1: number
  readonly index2: number
}

/** A question in play: the numbers that are left, and the steps that led there. */
export interface Board {
  readonly question: Question
  readonly numbers: readonly Operand[]
  readonly steps: readonly Step[]
  readonly moves: readonly Move[]
}

export const newBoard = (question: Question): Board => ({
  question,
  numbers: question.inputNumbers.map((val) => ({ type: given, val })),
  steps: [],
  moves: [],
})

/** The result takes the place of both numbers. Null when there is none. */
export function combine(board: Board, move: Move, operator: Operator): Board | null {
  const { question, numbers, steps, moves } = board
  const { index1, index2 } = move
  const [num1, num2] = [numbers[index1], numbers[index2]]
  const step = num1 && num2 && index1 !== index2 && stepOf(num1, operator, num2)
  if (!step) return null
  return {
    question,
    numbers: [
      ...numbers.filter((_, index) => index !== index1 && index !== index2),
      { type: reached, val: step.res },
    ],
    steps: markUseless([...steps, step], question.targetNum),
    moves: [...moves, move],
  }
}

export const isSolved = ({ steps, question }: Board, compulsoryOps: readonly Operator[]): boolean => {
  const useful = usefulOperators(steps)
  return (
    steps.at(-1)?.res === question.targetNum && compulsoryOps.every((operator) => useful.includes(operator))
  )
}

/** A question that is over. */
export interface Round {
  readonly question: Question
  /** None when it was given up. */
  readonly steps: readonly Step[]
  readonly score: number
  readonly seconds: number
  readonly compulsoryOps: readonly Operator[]
}

export interface Game {
  readonly questions: readonly Question[]
  readonly rounds: readonly Round[]
  readonly boards: History<Board>
  /** After how many steps of this question the child has looked at a hint. */
  readonly hintsAfter: readonly number[]
}

export const newGame = (questions: readonly Question[]): Game =>
  nextQuestion({ questions, rounds: [], boards: { undo: [], redo: [] }, hintsAfter: [] })

export const boardOf = ({ boards }: Game): Board => boards.undo.at(-1)!

export const withBoard = (game: Game, board: Board): Game => ({
  ...game,
  boards: record(game.boards, board, { limit: Infinity }),
})

/** Looking twice at the same hint counts once. */
export function withHint(game: Game): Game {
  const steps = boardOf(game).steps.length
  return game.hintsAfter.includes(steps) ? game : { ...game, hintsAfter: [...game.hintsAfter, steps] }
}

export interface End {
  solved: boolean
  clock: ClockState
  compulsoryOps: readonly Operator[]
}

/** The question is over: solved, or given up without a point. */
export function endQuestion(game: Game, { solved, clock, compulsoryOps }: End): Game {
  const { question, steps } = boardOf(game)
  const seconds = secondsOn(game, clock)
  const round = solved
    ? { steps, score: score(steps, seconds, game.hintsAfter.length) }
    : { steps: [], score: 0 }
  return { ...game, rounds: [...game.rounds, { question, seconds, compulsoryOps, ...round }] }
}

/** A clock without an end runs for one question; any other for all of them. */
const secondsOn = ({ rounds }: Game, clock: ClockState) =>
  hasEnd(clock) ? clock.initial - clock.time - total(rounds, 'seconds') : clock.time

export const total = (rounds: readonly Round[], of: 'score' | 'seconds'): number =>
  rounds.reduce((sum, round) => sum + round[of], 0)

export const nextQuestion = (game: Game): Game => ({
  ...game,
  boards: historyOf(newBoard(game.questions[game.rounds.length]!)),
  hintsAfter: [],
})

/** From the one in play on. */
export const questionsLeft = ({ questions, rounds }: Game): number => questions.length - rounds.length

/** More or other questions; those that the child has seen stay as they are. */
export function withQuestions(game: Game, questions: readonly Question[]): Game {
  const seen = game.rounds.length + 1
  return { ...game, questions: [...game.questions.slice(0, seen), ...questions.slice(seen)] }
}
