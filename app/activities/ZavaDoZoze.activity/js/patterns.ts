import { alive, empty, type Board } from './life'

const boardOf = (columns: number, rows: number, cell: (column: number, row: number) => boolean): Board =>
  Array.from({ length: rows }, (_, row) =>
    Array.from({ length: columns }, (_, column) => (cell(column, row) ? alive : empty)),
  )

/** Boards to begin with, by the button that brings them. */
export const patterns = {
  random: (columns: number, rows: number, chance = Math.random) =>
    boardOf(columns, rows, () => chance() < 0.5),
  /** Wanders over the board. */
  glider: (columns: number, rows: number) =>
    boardOf(columns, rows, (column, row) => ['7 5', '5 6', '6 6', '6 7', '7 7'].includes(`${column} ${row}`)),
  /** Bars of three, which lie down and stand up again. */
  no: (columns: number, rows: number) =>
    boardOf(columns, rows, (column, row) => column % 4 === 2 && row % 4 !== 3),
  clear: (columns: number, rows: number) => boardOf(columns, rows, () => false),
}
