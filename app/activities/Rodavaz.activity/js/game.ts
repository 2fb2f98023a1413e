import { historyOf, record, type History } from 'vorla-web/kit/undo'
import { canGoOn, fewest, groupAt, heightOf, take, type Board, type Place } from './board'
import { newPuzzle, type Limits } from './generator'

/** By the button that begins such a game. */
export const levels = {
  easy: { columns: 8, rows: 6, difficulty: 0 },
  medium: { columns: 12, rows: 10, difficulty: 0 },
  hard: { columns: 20, rows: 15, difficulty: 2 },
} satisfies Record<string, Limits>
export type Level = keyof typeof levels

export interface Game {
  readonly level: Level
  readonly start: Board
  readonly history: History<Board>
  /** May stand on an empty place above a column. */
  readonly cursor: Place
  /** The colour of the last group, when all blocks are gone. */
  readonly won: number | null
}

export const boardOf = ({ history }: Game): Board => history.undo.at(-1)!

export const newGame = (level: Level, chance: () => number): Game =>
  begin(level, newPuzzle(levels[level], chance).board)

export const replay = ({ level, start }: Game): Game => begin(level, start)

const begin = (level: Level, start: Board): Game => ({
  level,
  start,
  history: historyOf(start),
  cursor: [0, 0],
  won: null,
})

/** The blocks that would go now; none where too few touch each other. */
export function chosen(game: Game): Place[] {
  const group = groupAt(boardOf(game), game.cursor)
  return group.length < fewest ? [] : group
}

export function play(game: Game): Game {
  const group = chosen(game)
  if (group.length === 0) return game
  const board = boardOf(game)
  const rest = take(board, group)
  if (rest.length === 0) {
    return { ...game, history: historyOf(rest), won: board[game.cursor[0]]![game.cursor[1]]! }
  }
  return travel(game, record(game.history, rest, { limit: Infinity }))
}

export const isStuck = (game: Game): boolean => game.won === null && !canGoOn(boardOf(game))

/** To another board of the same game; the cursor stays where it is, if there still is something. */
export function travel(game: Game, history: History<Board>): Game {
  const next = { ...game, history }
  const [column, row] = game.cursor
  const board = boardOf(next)
  if (row >= heightOf(board)) return { ...next, cursor: [0, 0] }
  return { ...next, cursor: [Math.min(column, board.length - 1), row] }
}

/** Nothing changes beyond the edge. */
export function point(game: Game, cursor: Place): Game {
  const board = boardOf(game)
  const [column, row] = cursor
  return board[column] && row >= 0 && row < heightOf(board) ? { ...game, cursor } : game
}
