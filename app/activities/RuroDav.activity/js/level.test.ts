/*
 * Plays whole levels with a simulated clock: random mazes are solved by wayOut(), its runs are
 * given to a Level, and pass() moves time on by hand. Mock callbacks record what the level
 * reports. The last test checks how a press becomes a direction.
 */
import { expect, test, vi } from 'vitest'
import { Level, openingTime, winningTime } from './level'
import { corridor, newMaze, type Direction, type Maze, type Place } from './maze'
import { towards } from './steering'

/** The runs that lead to the goal. */
function wayOut(maze: Maze): Direction[] {
  const ways: { at: Place; runs: Direction[] }[] = [{ at: maze.startPoint, runs: [] }]
  const seen = new Set<string>()
  // The list grows while it is walked through, which makes this a breadth-first search.
  for (const { at, runs } of ways)
    for (const direction of [0, 1, 2, 3] as Direction[]) {
      const cells = corridor(maze, at, direction)
      const end = cells.at(-1)
      if (!end || seen.has(`${end.x} ${end.y}`)) continue
      seen.add(`${end.x} ${end.y}`)
      const way = [...runs, direction]
      // The goal needn't be the end of a run: passing over it wins.
      if (cells.some(({ x, y }) => x === maze.goalPoint.x && y === maze.goalPoint.y)) return way
      ways.push({ at: end, runs: way })
    }
  return []
}

const start = () => {
  const on = { blocked: vi.fn(), trail: vi.fn(), won: vi.fn(), over: vi.fn() }
  const level = new Level(newMaze(300, 1.6), new Map(), on)
  // Without this the level would still be in its opening phase.
  level.pass(openingTime)
  return { level, on }
}

test('who reaches the goal first ends the level', () => {
  const { level, on } = start()
  for (const direction of wayOut(level.maze)) {
    level.run('arrows', direction)
    level.run('wasd', direction)
    level.run('arrows', ((direction + 2) % 4) as Direction) // not heard while she runs
    for (let time = 0; time < 4000; time += 16) level.pass(16)
  }
  expect(on.won).toHaveBeenCalledOnce()
  // Both runners make the same runs, but arrows was added first, so its move is handled first and
  // ends the level.
  expect(level.winner!.colour).toBe(level['colours'].get('arrows')!.normal)
  expect(on.trail).toHaveBeenCalled()
  expect(on.over).toHaveBeenCalledOnce()
})

test('the next maze waits for the winner’s colour', () => {
  const { level, on } = start()
  for (const direction of wayOut(level.maze)) {
    level.run('mouse', direction)
    // The phase is asked first: after a win the runners are cleared, and runner() would add a new
    // one.
    while (level.phase === 'playing' && level.runner('mouse')['way'].length > 0) level.pass(20)
  }
  // The win sets the time back to 0, so this stops at 1150 of 1200 ms.
  level.pass(winningTime - 50)
  expect(on.over).not.toHaveBeenCalled()
  level.pass(50)
  expect(on.over).toHaveBeenCalledOnce()
})

test('a press on a side of the player goes there, on a diagonal west', () => {
  const to = (x: number, y: number) => towards({ x: 10, y: 10 }, { x: 10 + x, y: 10 + y })
  expect([to(1, -5), to(5, 1), to(-2, 5), to(-5, 2)]).toEqual([0, 1, 2, 3])
  // Equal distances, and a press on the player herself, fall to west.
  expect([to(3, 3), to(3, -3), to(-3, 3), to(0, 0)]).toEqual([3, 3, 3, 3])
})
