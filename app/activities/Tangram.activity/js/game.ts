import { difficultyOf } from './figure'
import type { Puzzle } from './puzzles'
import { onlyTan, type Tan } from './tan'

/** Easy: the silhouette shows its pieces. Hard: it doesn't, but there are hints. */
export type Level = 0 | 1

export interface Answer {
  readonly isSolved: boolean
  readonly score: number
  /** As the child laid them, or the solution. */
  readonly tans: readonly Tan[]
}

/** One puzzle with all the time in the world, or a series of them against the clock. */
export interface Game {
  readonly puzzles: readonly Puzzle[]
  /** The place of the puzzle that is on the table. */
  readonly pNo: number
  readonly answers: readonly Answer[]
  /** What the clock showed at the beginning, and after each answer. */
  readonly timeMarks: readonly number[]
  /** For each place of the figure whether a hint has shown it. */
  readonly hintsUsed: readonly boolean[]
  /** Whether the puzzle has been played at the hard level from its beginning. */
  readonly levelBonus: boolean
  /** How a single puzzle has ended. */
  readonly over: 'solved' | 'passed' | null
}

const noHints = Array<boolean>(7).fill(false)

export const newGame = (puzzles: readonly Puzzle[], level: Level, time: number): Game => ({
  puzzles,
  pNo: 0,
  answers: [],
  timeMarks: [time],
  hintsUsed: noHints,
  levelBonus: level === 1,
  over: null,
})

export const puzzleIn = ({ puzzles, pNo }: Game): Puzzle => puzzles[pNo]!
/** With the one on the table. */
export const puzzlesLeft = ({ puzzles, pNo }: Game): number => puzzles.length - pNo
export const totalOf = ({ answers }: Pick<Game, 'answers'>): number =>
  answers.reduce((sum, { score }) => sum + score, 0)
export const hintCount = ({ hintsUsed }: Game): number => hintsUsed.filter(Boolean).length

/** Writes the answer down; without pieces, the puzzle wasn't solved. */
export function answered(game: Game, time: number, laid: readonly Tan[] | null): Game {
  const seconds = Math.abs(time - game.timeMarks.at(-1)!)
  const answer: Answer = {
    isSolved: !!laid,
    score: laid ? scoreFor(game, seconds) : 0,
    tans: laid?.map(onlyTan) ?? puzzleIn(game).figure.tans,
  }
  return { ...game, answers: [...game.answers, answer], timeMarks: [...game.timeMarks, time] }
}

/** Up to 6 points for doing it alone, 15 for being quick, 2 for a hard figure, 2 for the hard level. */
function scoreFor(game: Game, seconds: number): number {
  const alone = 6 - Math.min(6, hintCount(game))
  const quick = Math.max(0, 15 - Math.floor(seconds / 4))
  return alone + quick + 2 * difficultyOf(puzzleIn(game).figure) + (game.levelBonus ? 2 : 0)
}

export const nextPuzzle = (game: Game, level: Level): Game => ({
  ...game,
  pNo: game.pNo + 1,
  hintsUsed: noHints,
  levelBonus: level === 1,
})

export const withPuzzles = (game: Game, more: readonly Puzzle[]): Game => ({
  ...game,
  puzzles: [...game.puzzles, ...more],
})

export const withHint = (game: Game, place: number): Game => ({
  ...game,
  hintsUsed: game.hintsUsed.map((used, index) => used || index === place),
})

/** The first place that no piece has taken. */
export function nextHint(taken: readonly number[]): number {
  const place = noHints.findIndex((_, index) => !taken.includes(index))
  return Math.max(0, place)
}
