import { isWhole, storedFields } from 'vorla-web/kit/checks'
import { levels, operations, readQuestions, type Level, type Operation, type Question } from './question'

/** One minute of questions. */
export interface Game {
  readonly questions: readonly Question[]
  /** How many have been answered. */
  readonly questionNumber: number
  readonly score: number
}

export interface Choice {
  readonly gameLevel: Level
  readonly gameOperation: Operation
}

export const minute = 60
export const firstChoice: Choice = { gameLevel: 'easy', gameOperation: 1 }

export const newGame = (questions: readonly Question[]): Game => ({ questions, questionNumber: 0, score: 0 })

export const asked = ({ questions, questionNumber }: Game): Question =>
  questions[questionNumber % questions.length]!

/** The same game when the answer isn't right: the child may try again. */
export const answered = (game: Game, answer: number): Game =>
  answer === asked(game).answer
    ? { ...game, questionNumber: game.questionNumber + 1, score: game.score + 1 }
    : game

/** What the journal keeps. */
export interface SavedGame extends Game, Choice {
  readonly play: boolean
  readonly timeremaining: number
}

export interface Restored {
  readonly choice: Choice
  /** Null when it was over. */
  readonly going: { readonly game: Game; readonly seconds: number } | null
}

export function fromSaved(saved: unknown): Restored {
  const { play, score, timeremaining, questions, questionNumber, gameLevel, gameOperation } =
    storedFields(saved)
  const choice: Choice = {
    gameLevel: (Object.keys(levels) as Level[]).find((level) => level === gameLevel) ?? 'easy',
    gameOperation: isWhole(gameOperation, 1, Object.keys(operations).length)
      ? (gameOperation as Operation)
      : 3,
  }
  const list = readQuestions(questions)
  const goesOn = play === true && isWhole(timeremaining, 1, minute) && list
  if (!goesOn || !isWhole(questionNumber, 0, 10_000) || !isWhole(score, 0, questionNumber))
    return { choice, going: null }
  return { choice, going: { game: { questions: list, questionNumber, score }, seconds: timeremaining } }
}
