import { oneOf } from 'vorla-web/kit/chance'
import { clearRows, emptyBoard, fits, land, type Board } from './board'
import { cellsOf, types, type Piece } from './pieces'
import { bestPlacing, chooseType } from './placing'

/** Which pieces come: any, those that help most, or those that help least. */
export type Mode = 'normal' | 'nice' | 'evil'

export interface Options {
  readonly mode: Mode
  /** The game plays by itself. */
  readonly selfPlay: boolean
}

export interface Game extends Options {
  readonly board: Board
  readonly piece: Piece
  readonly score: number
  readonly best: number
  /** Rows cleared since the page was opened: the next game goes on counting. */
  readonly lines: number
  /** Ticks between two steps of the falling piece; it needn't be whole. */
  readonly delay: number
  /** Ticks since its last step. */
  readonly waited: number
  readonly over: boolean
}

/** Milliseconds. */
export const tickLength = 50

export type Move = 'left' | 'right' | 'drop' | 'turnRight' | 'turnLeft'

/** For one to four rows at once. */
const points = [0, 400, 1000, 3000, 12000]

export function newGame(
  columns: number,
  rows: number,
  chance: () => number,
  { mode = 'normal', selfPlay = false, best = 0, lines = 0 }: Partial<Game> = {},
): Game {
  const board = emptyBoard(columns, rows)
  const options = { mode, selfPlay }
  const piece = nextPiece(board, options, chance)
  return { ...options, board, piece, best, lines, score: 0, delay: 5, waited: 0, over: false }
}

/** Nothing changes where there is no room. */
export function move(game: Game, direction: Move): Game {
  const { column, row, turn } = game.piece
  const changes: Record<Move, Partial<Piece>> = {
    left: { column: column - 1 },
    right: { column: column + 1 },
    drop: { row: row + 1 },
    turnLeft: { turn: (turn + 1) % 4 },
    turnRight: { turn: (turn + 3) % 4 },
  }
  const piece = { ...game.piece, ...changes[direction] }
  if (game.over || !fits(game.board, piece)) return game
  return { ...game, piece, waited: direction === 'drop' ? 0 : game.waited }
}

/** `held` are the moves that go on as long as the child holds a key. */
export function tick(game: Game, held: ReadonlySet<Move>, chance: () => number): Game {
  if (game.over) return game
  let next = { ...game, waited: game.waited + 1 }
  const falls = next.waited >= game.delay || game.selfPlay || held.has('drop')
  for (const side of ['left', 'right'] as const) if (held.has(side)) next = move(next, side)
  if (!falls) return next
  next.waited = 0
  const fallen = move(next, 'drop')
  return fallen === next ? settle(next, chance) : fallen
}

/** The piece becomes part of the board, full rows go, and the next piece comes. */
function settle(game: Game, chance: () => number): Game {
  const { board, cleared } = clearRows(land(game.board, game.piece))
  const score = game.score + points[cleared]!
  let { lines, delay } = game
  for (let row = 0; row < cleared; row++) if (++lines % 10 === 0 && delay > 1) delay *= 0.9
  return {
    ...game,
    board,
    piece: nextPiece(board, game, chance),
    score,
    best: Math.max(game.best, score),
    lines,
    delay,
    over: cellsOf(game.piece).some(([, row]) => row <= 0),
  }
}

function nextPiece(board: Board, { mode, selfPlay }: Options, chance: () => number): Piece {
  const type = mode === 'normal' ? oneOf(types, chance) : chooseType(board, mode)
  const { turn, column } = selfPlay
    ? bestPlacing(board, type).piece
    : { turn: 0, column: Math.floor(board[0]!.length / 2) - 1 }
  return { type, turn, column, row: -1 }
}
