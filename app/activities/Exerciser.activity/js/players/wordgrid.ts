import { oneOf } from 'vorla-web/kit/chance'

/** Rows of letters, as many as there are columns. */
export type WordGrid = readonly (readonly string[])[]

export interface Cell {
  row: number
  column: number
}

type Letters = (string | undefined)[][]
type Step = readonly [down: number, right: number]

const straight: Step[] = [
  [0, 1],
  [1, 0],
]
const diagonal: Step = [1, 1]

const alphabet = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']

/** After so many vain ones, each word gets a row of its own. */
const starts = 30

/** A square in which all words hide; null when one is too long for it. */
export function hideWords(
  words: readonly string[],
  diagonals: boolean,
  chance: () => number = Math.random,
): WordGrid | null {
  const size = Math.max(words.length, ...words.map(({ length }) => length)) + 2
  const spelt = words.map((word) => [...word.toUpperCase()])
  // "ß" is two letters in capitals.
  if (spelt.some(({ length }) => length > size)) return null

  const steps = diagonals ? [...straight, diagonal] : straight
  let grid: Letters | null = null
  for (let start = 0; start < starts && !grid; start++) grid = crossed(spelt, size, steps, chance)
  return (grid ?? inRows(spelt, size, chance)).map((row) =>
    row.map((letter) => letter ?? oneOf(alphabet, chance)),
  )
}

/** One word after another anywhere it fits; null when there is no room left for one. */
function crossed(words: string[][], size: number, steps: Step[], chance: () => number): Letters | null {
  const grid = emptyGrid(size)
  for (const word of words) {
    const places = steps.flatMap((step) => {
      const cells: [Cell, Step][] = []
      for (let row = 0; row + step[0] * (word.length - 1) < size; row++)
        for (let column = 0; column + step[1] * (word.length - 1) < size; column++)
          if (fits(grid, word, { row, column }, step)) cells.push([{ row, column }, step])
      return cells
    })
    const place = places[Math.floor(chance() * places.length)]
    if (!place) return null
    write(grid, word, ...place)
  }
  return grid
}

function inRows(words: string[][], size: number, chance: () => number): Letters {
  const grid = emptyGrid(size)
  const rows = grid.map((_, row) => row)
  for (const word of words) {
    const [row] = rows.splice(Math.floor(chance() * rows.length), 1)
    const column = Math.floor(chance() * (size - word.length + 1))
    write(grid, word, { row: row!, column }, [0, 1])
  }
  return grid
}

const emptyGrid = (size: number): Letters =>
  Array.from({ length: size }, () => Array.from({ length: size }, () => undefined))

/** Words may cross where both have the same letter. */
const fits = (grid: Letters, word: string[], { row, column }: Cell, [down, right]: Step) =>
  word.every((letter, at) => (grid[row + down * at]![column + right * at] ?? letter) === letter)

const write = (grid: Letters, word: string[], { row, column }: Cell, [down, right]: Step) =>
  word.forEach((letter, at) => (grid[row + down * at]![column + right * at] = letter))

/** What a finger marks on its way from one cell to another: a straight line, also when she isn't quite on it. */
export function lineBetween({ length: size }: WordGrid, from: Cell, to: Cell): Cell[] {
  const [down, right] = [to.row - from.row, to.column - from.column]
  const line: Cell[] = []
  for (let at = 0; at <= Math.max(Math.abs(down), Math.abs(right)); at++) {
    const cell = { row: from.row + Math.sign(down) * at, column: from.column + Math.sign(right) * at }
    if ([cell.row, cell.column].some((place) => place < 0 || place >= size)) break
    line.push(cell)
  }
  return line
}

/** Which word stands there, forwards or backwards; -1 when it is none, or has been found before. */
export function wordAt(
  grid: WordGrid,
  line: readonly Cell[],
  words: readonly string[],
  found: ReadonlySet<number>,
): number {
  const letters = line.map(({ row, column }) => grid[row]![column]!)
  const find = (text: string) =>
    words.findIndex((word, index) => !found.has(index) && word.toUpperCase() === text)
  const forwards = find(letters.join(''))
  return forwards >= 0 ? forwards : find(letters.toReversed().join(''))
}
