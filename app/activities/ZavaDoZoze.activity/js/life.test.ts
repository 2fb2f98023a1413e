/*
 * Checks the rule, the pen, the speed, the colours and the stored form of the cell board, all
 * without a page. Boards are compared through small helpers that run several generations and list
 * the living cells. Cells are numbers: 0 empty, 1 alive, 2 newborn, 3 dead.
 */
import { describe, expect, it } from 'vitest'
import { lighter } from './drawing'
import { fate, lives, nextGeneration, toggle, wayTo, type Board, type Cell } from './life'
import { patterns } from './patterns'
import { fromSaved, toSaved } from './saved'
import { intervalAt } from './speed'

const after = (generations: number, board: Board): Board =>
  generations === 0 ? board : after(generations - 1, nextGeneration(board))
/**
 * Sorted as text, so "10 2" comes before "2 0"; that is enough for comparing two boards.
 */
const living = (board: Board): string[] =>
  board.flatMap((row, y) => row.flatMap((cell, x) => (lives(cell) ? [`${x} ${y}`] : []))).sort()

describe('the rule', () => {
  // The place of each digit is the number of friends. In '331133333' only places 2 and 3 hold a 1,
  // so a living cell stays alive with two or three friends and is dead with any other number.
  it.each([
    ['an empty cell', 0, '000200000'],
    ['a living cell', 1, '331133333'],
    ['a newborn cell', 2, '331133333'],
    ['a dead cell', 3, '333233333'],
  ])('decides what becomes of %s with 0 to 8 friends', (_, cell, expected) => {
    expect(Array.from({ length: 9 }, (_, friends) => fate(cell, friends)).join('')).toBe(expected)
  })

  it('lets a glider wander over the edges and come back', () => {
    const start = patterns.glider(20, 10)
    // A glider moves one cell across and one down in 4 generations. After 20 such steps it has
    // gone once round the 20 columns and twice round the 10 rows.
    const steps = (count: number) => living(after(4 * count, start))
    expect(steps(1)).not.toEqual(living(start))
    expect(steps(1)).toHaveLength(5)
    expect(steps(20)).toEqual(living(start))
  })

  it('turns bars of three, and joins those that touch over the edge', () => {
    const bars = patterns.no(40, 20)
    expect(living(bars)).toHaveLength(150)
    expect(living(after(1, bars))).not.toEqual(living(bars))
    expect(living(after(2, bars))).toEqual(living(bars))
    // The space after the 2 keeps columns such as 20 out of the count.
    expect(living(patterns.no(20, 10)).filter((cell) => cell.startsWith('2 '))).toHaveLength(8)
  })
})

describe('the pen', () => {
  it('wakes cells and ends them, and does nothing beyond the edge', () => {
    // One cell of each kind: empty and dead ones become newborn, alive and newborn ones dead. The
    // last two places lie beyond the row and change nothing.
    const board = [[0, 1, 2, 3]]
    expect(
      toggle(board, [
        [0, 0],
        [1, 0],
        [2, 0],
        [3, 0],
        [4, 0],
        [0, -1],
      ]),
    ).toEqual([[2, 3, 3, 2]])
  })

  // The way leaves out its start and includes its end, so staying put gives an empty one. From 4,4
  // to 0,2 the row falls by a half with each column: 3.5 becomes 4, and 2.5 becomes 3.
  it.each<[Cell, Cell, Cell[]]>([
    [[2, 2], [2, 2], []],
    [
      [0, 0],
      [3, 0],
      [
        [1, 0],
        [2, 0],
        [3, 0],
      ],
    ],
    [
      [4, 4],
      [0, 2],
      [
        [3, 4],
        [2, 3],
        [1, 3],
        [0, 2],
      ],
    ],
  ])('goes from %j to %j without gaps', (from, to, way) => {
    expect(wayTo(from, to)).toEqual(way)
  })
})

it('steps faster towards the end of the slider', () => {
  // The values follow 50 + 950 × (1 - value / 100)²: at 50 that is 50 + 950 × 0.25 = 287.5.
  expect([0, 25, 50, 75, 100].map(intervalAt)).toEqual([1000, 584.375, 287.5, 109.375, 50])
})

it('shows newborn cells a little lighter', () => {
  // 80 is 128, and 140.8 is cut to 140, which is 8c. E8 would pass 255 and stops at ff.
  expect(['#00ff80', '#E8E8E8'].map(lighter)).toEqual(['#00ff8c', '#ffffff'])
})

describe('a stored board', () => {
  const saved = toSaved({ board: after(3, patterns.random(80, 40)), generation: 3, trails: true })

  it('comes back as it was', () => {
    const life = fromSaved(structuredClone(saved))!
    expect(toSaved(life)).toEqual(saved)
  })

  // Each case but the first spoils only boardState, so the refusal comes from that field.
  it.each([
    ['nothing', null],
    ['no rows', { ...saved, boardState: [] }],
    ['rows of several lengths', { ...saved, boardState: [[0, 1], [1]] }],
    ['unknown cells', { ...saved, boardState: [[4]] }],
  ])('with %s is refused', (_, wrong) => expect(fromSaved(wrong)).toBeNull())
})
