import { describe, expect, it } from 'vitest'
import { hideWords, lineBetween, wordAt, type Cell, type WordGrid } from './wordgrid'

const none = new Set<number>()
const cell = (row: number, column: number): Cell => ({ row, column })
const square = (size: number): WordGrid => Array.from({ length: size }, () => Array(size).fill('A'))

/** All words that can be read to the right, down or diagonally down. */
function readable(grid: WordGrid, words: string[], steps: [number, number][]): string[] {
  const starts = grid.flatMap((row, at) => row.map((_, column) => cell(at, column)))
  return words.filter((word) =>
    starts.some(({ row, column }) =>
      steps.some(([down, right]) =>
        [...word.toUpperCase()].every(
          (letter, at) => grid[row + down * at]?.[column + right * at] === letter,
        ),
      ),
    ),
  )
}

describe('a word search', () => {
  const across: [number, number][] = [
    [0, 1],
    [1, 0],
  ]

  it('hides its words across and down', () => {
    const words = ['car', 'Bus', 'TRAIN', '50%', 'vélo']
    const grid = hideWords(words, false)!
    expect(grid).toHaveLength(7)
    expect(readable(grid, words, across)).toEqual(words)
  })

  it('is there at once, however long its twenty words are', () => {
    const words = Array.from({ length: 20 }, (_, at) => String.fromCharCode(97 + at).repeat(20))
    const begun = performance.now()
    const grids = Array.from({ length: 10 }, () => hideWords(words, true)!)
    expect((performance.now() - begun) / grids.length).toBeLessThan(300)
    for (const grid of grids) expect(readable(grid, words, [...across, [1, 1]])).toEqual(words)
  })

  it('has no room for a word that is too long in capitals', () => {
    expect(hideWords(['ßßß'], false)).toBeNull()
  })

  it.each([
    ['along a row, backwards', cell(2, 3), cell(2, 1), [cell(2, 3), cell(2, 2), cell(2, 1)]],
    ['beside the diagonal', cell(0, 0), cell(3, 1), [cell(0, 0), cell(1, 1), cell(2, 2), cell(3, 3)]],
    ['up to the edge', cell(1, 0), cell(3, 3), [cell(1, 0), cell(2, 1), cell(3, 2)]],
    ['on one cell', cell(1, 1), cell(1, 1), [cell(1, 1)]],
  ])('marks a straight line %s', (_, from, to, line) => {
    expect(lineBetween(square(4), from, to)).toEqual(line)
  })

  it('knows a word in both directions, and each only once', () => {
    const grid = [[...'TOR'], [...'XXX'], [...'XXX']]
    const line = lineBetween(grid, cell(0, 0), cell(0, 2))
    expect(wordAt(grid, line, ['rot', 'tor'], none)).toBe(1)
    expect(wordAt(grid, line, ['rot', 'tor'], new Set([1]))).toBe(0)
    expect(wordAt(grid, line, ['rot', 'tor'], new Set([0, 1]))).toBe(-1)
  })
})
