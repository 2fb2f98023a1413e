/*
 * Turns the state of play into the plain record of the journal and back. Reading trusts little of
 * what is stored: results of steps are calculated again, and unusable fields mostly fall back to
 * defaults, but without questions or a question to show it throws. The undo history isn't stored.
 * It grows again when the moves of the question in play are repeated on a fresh board.
 */
import { fields, isList, isNumber, isWhole, type Fields } from 'vorla-web/kit/checks'
import { historyOf } from 'vorla-web/kit/undo'
import { hasEnd, readClock, type ClockState } from 'vorla-web/race/gameclock'
import { boardOf, combine, newBoard, total, withBoard, type Game, type Move, type Round } from './game'
import { isLevel, readQuestions, type Level, type Question } from './questions'
import { isOperator, markUseless, stepOf, type Operand, type Operator, type Step } from './steps'

export type Screen = 'game' | 'result' | 'leaderboard'

export interface Settings {
  level: Level
  /** Those that have to be used, in the order in which they were chosen. */
  compulsoryOps: readonly Operator[]
}

export interface Play {
  screen: Screen
  clock: ClockState
  settings: Settings
  game: Game
}

/** What the journal keeps. */
export interface SavedGame {
  currentScreen: Screen
  mode: 'timer' | 'non-timer'
  level: Level
  questions: readonly Question[]
  /**
   * Written but not read back here: the place in the series follows from the number of scores.
   */
  qNo: number
  score: number
  scores: number[]
  clock: ClockState
  timeTaken: number[]
  /** What the clock showed when each question was over. */
  prevTimeStones: number[]
  slots: (readonly Step[])[]
  /**
   * Each move belongs to the step at the same place in the last of the `slots`.
   */
  prev: readonly Move[]
  inputNumbers: number[]
  inputNumbersTypes: number[]
  /** At the place of each number of steps after which there was a hint: 1. */
  noOfHintsUsed: (1 | null)[]
  compulsoryOps: readonly Operator[]
}

export function toSaved({ screen, clock, settings, game }: Play): SavedGame {
  // Hints after 0 and 2 steps are stored as [1, null, 1]; without hints the list is empty.
  const { questions, rounds, hintsAfter } = game
  const { numbers, steps, moves } = boardOf(game)
  // The question in play has no round yet. After two rounds `qNo` is therefore 2 during play, with
  // a third entry in `slots`, but 1 on the result screen.
  const playing = screen === 'game'
  const slots = rounds.map((round) => round.steps)
  return {
    currentScreen: screen,
    mode: hasEnd(clock) ? 'timer' : 'non-timer',
    ...settings,
    questions,
    qNo: playing ? rounds.length : rounds.length - 1,
    score: total(rounds, 'score'),
    scores: rounds.map(({ score }) => score),
    clock,
    timeTaken: rounds.map(({ seconds }) => seconds),
    prevTimeStones: hasEnd(clock)
      ? rounds.map((_, index) => clock.initial - total(rounds.slice(0, index + 1), 'seconds'))
      : [],
    slots: playing ? [...slots, steps] : slots,
    prev: moves,
    inputNumbers: numbers.map(({ val }) => val),
    inputNumbersTypes: numbers.map(({ type }) => type),
    noOfHintsUsed: Array.from({ length: Math.max(-1, ...hintsAfter) + 1 }, (_, steps) =>
      hintsAfter.includes(steps) ? 1 : null,
    ),
  }
}

/** Throws when it can't be gone on with: then the journal's entry stays as it is. */
export function fromSaved(value: unknown): Play {
  const saved = fields(value)
  const questions = readQuestions(saved.questions)
  if (!questions) throw new Error('There is no game in it')
  const playing = saved.currentScreen === 'game'
  const settings = readSettings(saved)
  const rounds = readRounds(saved, questions)
  // Outside play this is the question of the last round. With no rounds, or with a round for every
  // question during play, there is none, and reading fails.
  const inPlay = questions[playing ? rounds.length : rounds.length - 1]
  if (!inPlay) throw new Error('The game is over, or hasn’t begun')
  const game: Game = { questions, rounds, boards: historyOf(newBoard(inPlay)), hintsAfter: readHints(saved) }
  return {
    screen: playing ? 'game' : 'result',
    clock: readClock(saved.clock),
    settings,
    game: playing ? replay(game, saved) : game,
  }
}

/**
 * Never refuses: an unknown level becomes 0 and an unusable list of operators an empty one. An
 * empty object thus gives the default settings.
 */
export function readSettings({ level, compulsoryOps }: Fields): Settings {
  return {
    level: isLevel(level) ? level : 0,
    compulsoryOps: isList(compulsoryOps, 4, isOperator) ? compulsoryOps : [],
  }
}

/**
 * The scores decide how many rounds there are. If one of the three lists is unusable there are
 * none, and play resumes at the first question. Which steps were useless is worked out again from
 * the target.
 */
function readRounds({ slots, scores, timeTaken }: Fields, questions: Question[]): Round[] {
  if (!isList(scores, questions.length) || !Array.isArray(slots) || !Array.isArray(timeTaken)) return []
  return scores.map((score, index) => {
    const question = questions[index]!
    const seconds: unknown = timeTaken[index]
    return {
      question,
      steps: markUseless(readSteps(slots[index]), question.targetNum),
      score: isWhole(score, 0, 100) ? score : 0,
      seconds: isNumber(seconds, 0, Infinity) ? seconds : 0,
      compulsoryOps: [],
    }
  })
}

/** Makes the steps of the question in play once more, so that they can be taken back. */
function replay(game: Game, { slots, prev }: Fields): Game {
  const steps = readSteps(Array.isArray(slots) ? slots[game.rounds.length] : null)
  const moves: unknown[] = Array.isArray(prev) ? prev : []
  // Just the operator comes from the stored step; the numbers are picked from the board by the
  // move. Order matters, because places shift: from 3, 4, 6 the move 0, 1 with + leaves 6, 7, and
  // the next move refers to those. Without a usable move the step is skipped.
  return steps.reduce((game, { operator }, index) => {
    const { index1, index2 } = fields(moves[index])
    const board = combine(boardOf(game), { index1: Number(index1), index2: Number(index2) }, operator)
    return board ? withBoard(game, board) : game
  }, game)
}

/**
 * Five numbers allow four steps at most. A step that can't be calculated, like 3 - 5, is dropped.
 */
function readSteps(value: unknown): Step[] {
  if (!isList(value, 4)) return []
  return value.flatMap((step) => {
    const { num1, operator, num2 } = fields(step)
    const known = isOperand(num1) && isOperator(operator) && isOperand(num2)
    return (known && stepOf(num1, operator, num2)) || []
  })
}

/**
 * The types are those of given and reached numbers. Zero is allowed, since 4 - 4 can be a result.
 */
function isOperand(value: unknown): value is Operand {
  const { type, val } = fields(value)
  return isWhole(type, 0, 1) && isWhole(val, 0, Number.MAX_SAFE_INTEGER)
}

/**
 * The place in the list is the number of steps, so [1, null, 1] gives 0 and 2 again.
 */
const readHints = ({ noOfHintsUsed }: Fields) =>
  isList(noOfHintsUsed, 5) ? noOfHintsUsed.flatMap((used, steps) => (used === 1 ? steps : [])) : []
