import { fits, type Board } from './board'
import { cellsOf, shapeOf, types, type Piece, type PieceType } from './pieces'

export interface Placing {
  readonly piece: Piece
  /** Low places are good, holes below the piece are bad. */
  readonly score: number
}

/** Where a piece lies best; among equal places the first, by turns and then from the left. */
export function bestPlacing(board: Board, type: PieceType): Placing {
  const surface = surfaceOf(board)
  let best: Placing = { piece: { type, turn: 0, column: 0, row: -1 }, score: -999 }
  for (let turn = 0; turn < 4; turn++) {
    const across = shapeOf(type, turn).map(([column]) => column)
    const left = Math.min(...across)
    const width = Math.max(...across) - left
    for (let column = -left; column < board[0]!.length - width; column++) {
      const piece = fallen(board, { type, turn, column, row: -1 })
      const score = scoreOf(board, surface, piece)
      if (score > best.score) best = { piece, score }
    }
  }
  return best
}

/** The type that helps most, or least; among equals the first. */
export function chooseType(board: Board, wish: 'nice' | 'evil'): PieceType {
  const scores = types.map((type) => bestPlacing(board, type).score)
  return types[scores.indexOf(wish === 'nice' ? Math.max(...scores) : Math.min(...scores))]!
}

function fallen(board: Board, piece: Piece): Piece {
  const lower = { ...piece, row: piece.row + 1 }
  return fits(board, lower) ? fallen(board, lower) : piece
}

/** The row of the highest block in each column; the floor where there is none. */
const surfaceOf = (board: Board): number[] =>
  board[0]!.map((_, column) => {
    const row = board.findIndex((cells) => cells[column])
    return row < 0 ? board.length : row
  })

function scoreOf(board: Board, surface: readonly number[], piece: Piece): number {
  const lowest = new Map<number, number>()
  let score = 0
  for (const [column, row] of cellsOf(piece)) {
    // Only the four cells above the surface count.
    if (row < surface[column]! && row >= surface[column]! - 4) score += row
    lowest.set(column, Math.max(row, lowest.get(column) ?? row))
  }
  for (const [column, row] of lowest) {
    const hole = board.findIndex((cells, below) => below > row && !cells[column])
    if (hole >= 0) score -= hole === row + 1 ? 2 : 1
  }
  return score
}
