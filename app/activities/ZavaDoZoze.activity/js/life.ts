/** What a cell is; the journal keeps these numbers. */
export const empty = 0
export const alive = 1
/** Since the last generation, or by the child's hand. */
export const newborn = 2
/** Leaves a trace. */
export const dead = 3

/** `board[row][column]` */
export type Board = readonly (readonly number[])[]
export type Cell = readonly [column: number, row: number]

export const lives = (cell: number): boolean => cell === alive || cell === newborn

/** Edges touch: what leaves on one side comes back on the other. */
export const nextGeneration = (board: Board): Board =>
  board.map((row, y) => row.map((cell, x) => fate(cell, neighbours(board, x, y))))

/** What becomes of a cell with so many living neighbours. */
export function fate(cell: number, friends: number): number {
  if (lives(cell)) return friends === 2 || friends === 3 ? alive : dead
  return friends === 3 ? newborn : cell
}

function neighbours(board: Board, column: number, row: number): number {
  const columns = board[0]!.length
  const left = (column + columns - 1) % columns
  const right = (column + 1) % columns
  let count = lives(board[row]![left]!) ? 1 : 0
  if (lives(board[row]![right]!)) count++
  for (const other of [board.at(row - 1)!, board[(row + 1) % board.length]!])
    for (const x of [left, column, right]) if (lives(other[x]!)) count++
  return count
}

/** Wakes or ends these cells; those beyond the edge don't count. */
export function toggle(board: Board, cells: readonly Cell[]): Board {
  const next = board.map((row) => [...row])
  for (const [column, row] of cells) {
    const cell = next[row]?.[column]
    if (cell !== undefined) next[row]![column] = lives(cell) ? dead : newborn
  }
  return next
}

/** The cells from one to another, without the first: a swift pen skips some. */
export function wayTo([column, row]: Cell, [toColumn, toRow]: Cell): Cell[] {
  const steps = Math.max(Math.abs(toColumn - column), Math.abs(toRow - row))
  return Array.from({ length: steps }, (_, step) => {
    const part = (step + 1) / steps
    return [Math.round(column + part * (toColumn - column)), Math.round(row + part * (toRow - row))]
  })
}
