import { colours, fewest, neighbours, type Board, type Place } from './board'

/**
 * Makes boards that can be cleared, by playing backwards: piece after piece is pushed into the board, in a colour
 * that it doesn't touch. So the last one can be taken away first, then the one before it.
 */

export interface Limits {
  columns: number
  rows: number
  /** Above 0 the pieces have many sizes, most of them small. */
  difficulty: number
}

export interface Puzzle {
  board: Board
  /** A block of each piece, in an order that clears the board. */
  solution: Place[]
}

/** A cell of the piece that is being built. */
const fresh = -1

/** One cell more in a column, or a new column of so many. */
type Growth = { column: number; row: number } | { column: number; height: number }

export function newPuzzle(limits: Limits, chance: () => number): Puzzle {
  let board: Board = []
  const solution: Place[] = []
  for (const size of pieceSizes(limits, chance)) {
    const grown = grow(board, size, limits, chance)
    if (!grown) continue
    const column = grown.findIndex((blocks) => blocks.includes(fresh))
    solution.unshift([column, grown[column]!.indexOf(fresh)])
    const colour = pick(freeColours(grown), chance)
    board = grown.map((blocks) => blocks.map((block) => (block === fresh ? colour : block)))
  }
  return { board, solution }
}

/** Together they fill half of the room. */
function pieceSizes({ columns, rows, difficulty }: Limits, chance: () => number): number[] {
  const target = columns * rows * 0.5
  const sizes: number[] = []
  for (let sum = 0; sum < target; sum += sizes.at(-1)!)
    sizes.push(Math.max(fewest, Math.floor(chance() ** difficulty * Math.ceil(Math.sqrt(target)))))
  return sizes
}

/** The board with a new piece in it, or nothing when there is no room. */
function grow(board: Board, size: number, limits: Limits, chance: () => number): Board | null {
  let grown = firstThatFits(board, [{ weight: 1, growths: beginnings(board, limits) }], chance)
  while (grown) {
    const cells = grown.flat().filter((block) => block === fresh).length
    if (cells >= size) return grown
    const next = firstThatFits(grown, continuations(grown, limits), chance)
    if (!next) return cells >= fewest ? grown : null
    grown = next
  }
  return null
}

/** Ways to grow of one kind, and how likely each of them is. */
interface Kind {
  weight: number
  growths: Growth[]
}

/** Tries them in a random order, until there is a colour that the piece doesn't touch. */
function firstThatFits(board: Board, kinds: Kind[], chance: () => number): Board | null {
  for (;;) {
    let draw = chance() * kinds.reduce((sum, { weight, growths }) => sum + weight * growths.length, 0)
    const kind = kinds.find(({ weight, growths }) => (draw -= weight * growths.length) < 0)
    if (!kind) return null
    const grown = apply(board, pick(kind.growths, chance, true))
    if (freeColours(grown).length > 0) return grown
  }
}

function beginnings(board: Board, { columns, rows }: Limits): Growth[] {
  const newColumns = board.length < columns ? [...board, []].map((_, column) => ({ column, height: 1 })) : []
  const cells = board.flatMap((blocks, column) =>
    blocks.length < rows ? [...blocks, 0].map((_, row) => ({ column, row })) : [],
  )
  return [...newColumns, ...cells]
}

/** Wide pieces are the most likely, and a new column is the least. */
function continuations(board: Board, { columns, rows }: Limits): Kind[] {
  const isFresh = ([column, row]: Place) => board[column]?.[row] === fresh
  const sides: Growth[] = []
  const ends: Growth[] = []
  board.forEach((blocks, column) => {
    if (blocks.length >= rows) return
    for (let row = 0; row <= blocks.length; row++) {
      if (isFresh([column, row])) continue
      const [below, above, left, right] = neighbours([column, row]).map(isFresh)
      if (left || right) sides.push({ column, row })
      else if (below || above) ends.push({ column, row })
    }
  })
  const height = (column: number) => (board[column]?.lastIndexOf(fresh) ?? -1) + 1
  const newColumns = [...board, []]
    .map((_, column) => ({ column, height: Math.max(height(column - 1), height(column)) }))
    .filter(({ height }) => height > 0 && board.length < columns)
  return [
    { weight: 10, growths: sides },
    { weight: 5, growths: ends },
    { weight: 1, growths: newColumns },
  ]
}

function apply(board: Board, growth: Growth): Board {
  const { column } = growth
  if ('height' in growth) {
    return [...board.slice(0, column), Array<number>(growth.height).fill(fresh), ...board.slice(column)]
  }
  return board.map((blocks, index) => (index === column ? push(blocks, growth.row) : blocks))
}

/** The piece's own cells keep their rows; the other blocks make room upwards. */
export function push(blocks: readonly number[], at: number): number[] {
  const others = blocks.filter((block) => block !== fresh)
  return [...blocks, 0].map((_, row) => (row === at || blocks[row] === fresh ? fresh : others.shift()!))
}

/** Those that the new piece doesn't touch. */
function freeColours(board: Board): number[] {
  const touched = new Set<number | undefined>()
  board.forEach((blocks, column) =>
    blocks.forEach((block, row) => {
      if (block === fresh) for (const [x, y] of neighbours([column, row])) touched.add(board[x]?.[y])
    }),
  )
  return Array.from({ length: colours }, (_, index) => index + 1).filter((colour) => !touched.has(colour))
}

/** With `remove` it is gone from the list. */
function pick<Item>(list: Item[], chance: () => number, remove = false): Item {
  const index = Math.floor(chance() * list.length)
  return remove ? list.splice(index, 1)[0]! : list[index]!
}
