import { fields, isList, isWhole } from 'vorla-web/kit/checks'
import { dead, type Board } from './life'

export interface Life {
  readonly board: Board
  /** How many have followed each other on this board. */
  readonly generation: number
  /** Shows where cells have lived. */
  readonly trails: boolean
}

/** The form in which the journal keeps it. */
export const toSaved = ({ board, generation, trails }: Life) => ({
  boardState: board,
  generation,
  gridCols: board[0]!.length,
  gridRows: board.length,
  showTrails: trails,
})

const longestSide = 200
const isRow = (row: unknown): row is number[] =>
  isList(row, longestSide, (cell) => isWhole(cell, 0, dead)) && row.length > 0

/** Null for what is none. The board itself tells how large it is. */
export function fromSaved(saved: unknown): Life | null {
  const { boardState: board, generation, showTrails } = fields(saved)
  if (!isList(board, longestSide, isRow) || !isWhole(generation, 0, Infinity)) return null
  const columns = board[0]?.length
  if (!columns || board.some((row) => row.length !== columns)) return null
  return { board, generation, trails: showTrails === true }
}
