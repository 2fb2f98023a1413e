import { cellsOf, types, type Piece, type PieceType } from './pieces'

/** A cell of a piece that has landed. */
export interface Block {
  readonly type: PieceType
  /** Which of the piece's four cells it was, and how the piece lay: its picture needs both. */
  readonly part: number
  readonly turn: number
}

/** `board[row][column]`, from the top. */
export type Board = readonly (readonly (Block | null)[])[]

export const emptyBoard = (columns: number, rows: number): Board =>
  Array.from({ length: rows }, () => Array<null>(columns).fill(null))

/** Above the board everything is free. */
export const fits = (board: Board, piece: Piece): boolean =>
  cellsOf(piece).every(
    ([column, row]) =>
      row < board.length && column >= 0 && column < board[0]!.length && !board[row]?.[column],
  )

export function land(board: Board, piece: Piece): Board {
  const next = board.map((row) => [...row])
  cellsOf(piece).forEach(([column, row], part) => {
    if (next[row]) next[row][column] = { type: piece.type, part, turn: piece.turn }
  })
  return next
}

/** Takes the full rows away; what lies above them moves down. */
export function clearRows(board: Board): { board: Board; cleared: number } {
  const rest = board.filter((row) => row.includes(null))
  const cleared = board.length - rest.length
  return { board: [...emptyBoard(board[0]!.length, cleared), ...rest], cleared }
}

/** A heap of blocks to look at before the first game. */
export function heap(columns: number, rows: number, chance: () => number): Board {
  const upTo = (count: number) => Math.floor(chance() * count)
  const board = emptyBoard(columns, rows).map((row) => [...row])
  let type: PieceType | null = null
  for (let column = 0; column < columns; column++) {
    const height = chance() < 0.5 ? upTo(9) : 5 + upTo(5)
    for (const row of board.slice(Math.max(0, rows - height))) {
      if (!type || chance() >= 0.75) type = types[upTo(types.length)]!
      row[column] = { type, part: 0, turn: upTo(4) }
    }
  }
  return board
}
