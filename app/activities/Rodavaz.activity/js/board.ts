/** Columns from the left, each from the bottom. Blocks have the colours 1 to 5; there are no gaps. */
export type Board = readonly (readonly number[])[]
export type Place = readonly [column: number, row: number]

export const colours = 5
/** So many blocks of a colour have to touch before they can be taken away. */
export const fewest = 3

export const heightOf = (board: Board): number => Math.max(0, ...board.map(({ length }) => length))

export const neighbours = ([column, row]: Place): Place[] => [
  [column, row - 1],
  [column, row + 1],
  [column - 1, row],
  [column + 1, row],
]

/** All blocks of one colour that touch each other here. */
export function groupAt(board: Board, place: Place): Place[] {
  const colour = board[place[0]]?.[place[1]]
  if (!colour) return []
  const group = [place]
  const seen = new Set([String(place)])
  for (const reached of group)
    for (const next of neighbours(reached)) {
      if (board[next[0]]?.[next[1]] !== colour || seen.has(String(next))) continue
      seen.add(String(next))
      group.push(next)
    }
  return group
}

/** What lies above falls down, and empty columns close up. */
export function take<Block>(columns: readonly (readonly Block[])[], group: readonly Place[]): Block[][] {
  const taken = new Set(group.map(String))
  return columns
    .map((blocks, column) => blocks.filter((_, row) => !taken.has(`${column},${row}`)))
    .filter(({ length }) => length > 0)
}

export const canGoOn = (board: Board): boolean =>
  board.some((blocks, column) => blocks.some((_, row) => groupAt(board, [column, row]).length >= fewest))
