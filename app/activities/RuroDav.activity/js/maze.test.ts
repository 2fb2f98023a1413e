/*
 * Checks that made mazes can be solved and survive being stored, that corridors end where they
 * should, and that readMaze() refuses faulty ones. Small mazes are drawn as text and pass through
 * readMaze() as well, which works out their open sides and forks.
 */
import { expect, test } from 'vitest'
import { corridor, isAt, isSameMaze, newMaze, readMaze, type Direction, type Maze, type Place } from './maze'

/** As drawn: "#" is a wall, "S" the start, "G" the goal. */
function drawn(...rows: string[]): Maze {
  const find = (sign: string): Place => {
    const y = rows.findIndex((row) => row.includes(sign))
    return { x: rows[y]!.indexOf(sign), y }
  }
  return readMaze({
    width: rows[0]!.length,
    height: rows.length,
    startPoint: find('S'),
    goalPoint: find('G'),
    walls: [...rows[0]!].map((_, x) => rows.map((row) => (row[x] === '#' ? 1 : 0))),
  })!
}

test('a window of 16 to 10 begins with 9 by 6 cells, and each maze has a way to the goal', () => {
  // The side is the root of 60 / 1.6, about 6.12; times 1.6 that is 9.8, and both are rounded
  // down. For 72 they are 6.7 and 10.7.
  expect(newMaze(60, 1.6)).toMatchObject({ width: 9, height: 6 })
  expect(newMaze(72, 1.6)).toMatchObject({ width: 10, height: 6 })
  for (const ratio of [0.2, 0.46, 1, 1.6, 5])
    for (const size of [60, 200, 2000]) {
      const maze = newMaze(size, ratio)
      const { startPoint: start, goalPoint: goal } = maze
      expect([start.x === goal.x, start.y === goal.y]).toEqual([false, false])
      expect(reached(maze).has(`${goal.x} ${goal.y}`)).toBe(true)
      // The way through JSON stands for storing and sending.
      expect(isSameMaze(readMaze(JSON.parse(JSON.stringify(maze)))!, maze)).toBe(true)
    }
})

function reached(maze: Maze) {
  const seen = new Set<string>()
  const waiting = [maze.startPoint]
  // Cells are added while the loop runs; those seen before are skipped, so it ends even where ways
  // meet again.
  for (const place of waiting) {
    const key = `${place.x} ${place.y}`
    if (seen.has(key)) continue
    seen.add(key)
    for (const direction of [0, 1, 2, 3] as Direction[]) waiting.push(...corridor(maze, place, direction))
  }
  return seen
}

test('a run follows the corridor to a choice or an end', () => {
  const maze = drawn(
    '#######', //
    '#S   ##',
    '####  #',
    '#G   ##',
    '#######',
  )
  const end = (from: Place, direction: Direction) => corridor(maze, from, direction).at(-1)
  expect(end({ x: 1, y: 1 }, 0)).toBeUndefined()
  // The run turns the corner at 4, 1 by itself and stops at 4, 2, where three sides are open.
  expect(end({ x: 1, y: 1 }, 1)).toEqual({ x: 4, y: 2 })
  expect(end({ x: 4, y: 2 }, 2)).toEqual({ x: 1, y: 3 })
  // A dead end of a single cell.
  expect(end({ x: 4, y: 2 }, 1)).toEqual({ x: 5, y: 2 })
})

test('a run in a circle ends', () => {
  const maze = drawn('#####', '#S  #', '# # #', '#  G#', '#####')
  // The ring has no fork to stop at, so the run goes round until the limit of 5 times 5 cells.
  expect(corridor(maze, maze.startPoint, 1)).toHaveLength(25)
})

test.each<[string, object]>([
  ['an open edge', { walls: [[0, 0, 0]] }],
  ['a start in the wall', { startPoint: { x: 0, y: 0 } }],
  ['a goal outside', { goalPoint: { x: 99, y: 1 } }],
  ['another size', { width: 7 }],
])('nobody is sent into a maze with %s', (_, fault) => {
  const maze = newMaze(60, 1.6)
  expect(isAt(maze.startPoint, maze.goalPoint)).toBe(false)
  // Just one field of a good maze is replaced, so the refusal comes from that field.
  expect(readMaze({ ...maze, ...fault })).toBeNull()
})
