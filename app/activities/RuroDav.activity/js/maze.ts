import IceyMaze from 'rot-js/lib/map/iceymaze'
import { fields, isList, isWhole } from 'vorla-web/kit/checks'

export interface Place {
  x: number
  y: number
}

/** North, east, south and west. */
export type Direction = 0 | 1 | 2 | 3
const steps = [
  { x: 0, y: -1 },
  { x: 1, y: 0 },
  { x: 0, y: 1 },
  { x: -1, y: 0 },
] as const
const directions = [0, 1, 2, 3] as const
const opposite = (direction: Direction) => ((direction + 2) % 4) as Direction

type Columns<Cell> = Cell[][]

/** As it is stored, and sent to others: by columns, from the left, each from the top. */
export interface Maze {
  width: number
  height: number
  startPoint: Place
  goalPoint: Place
  /** 1 for a wall. */
  walls: Columns<0 | 1>
  /** The colour of who was there last. */
  visited: Columns<string | null>
  /** To which sides a cell is open. */
  directions: Columns<(0 | 1)[]>
  /** 1 where a run ends: at a dead end, and where there is a choice. */
  forks: Columns<1 | null>
}

/** A new maze with about so many cells, for a window of this shape. */
export function newMaze(cells: number, ratio: number, random = Math.random): Maze {
  const side = Math.sqrt(cells / ratio)
  // Start and goal need corners of their own.
  const width = Math.max(5, Math.floor(side * ratio))
  const height = Math.max(5, Math.floor(side))
  const walls = columns(width, height, (): 0 | 1 => 1)
  new IceyMaze(width, height, 1).create((x, y, wall) => (walls[x]![y] = wall ? 1 : 0))
  const [startX, goalX] = ends(width, random)
  const [startY, goalY] = ends(height, random)
  return withWays({
    width,
    height,
    startPoint: { x: startX, y: startY },
    goalPoint: { x: goalX, y: goalY },
    walls,
    visited: columns(width, height, () => null),
  })
}

/** The first and the last row of rooms, in any order. */
function ends(length: number, random: () => number): [number, number] {
  const last = length % 2 ? length - 2 : length - 3
  return random() < 0.5 ? [1, last] : [last, 1]
}

function withWays(maze: Omit<Maze, 'directions' | 'forks'>): Maze {
  const { width, height, walls } = maze
  const waysOf = (x: number, y: number) =>
    steps.map((step): 0 | 1 => (walls[x]![y] === 0 && walls[x + step.x]?.[y + step.y] === 0 ? 1 : 0))
  const ways = columns(width, height, waysOf)
  const isFork = (x: number, y: number) => {
    const open = ways[x]![y]!.filter(Boolean).length
    return open === 1 || open > 2 ? 1 : null
  }
  return { ...maze, directions: ways, forks: columns(width, height, isFork) }
}

const columns = <Cell>(width: number, height: number, cell: (x: number, y: number) => Cell): Columns<Cell> =>
  Array.from({ length: width }, (_, x) => Array.from({ length: height }, (_, y) => cell(x, y)))

export const withoutTrails = (maze: Maze): Maze => ({
  ...maze,
  visited: columns(maze.width, maze.height, () => null),
})

export const isAt = (one: Place, other: Place): boolean => one.x === other.x && one.y === other.y

const isOpen = ({ directions }: Maze, { x, y }: Place, direction: Direction): boolean =>
  directions[x]![y]![direction] === 1

/** The way along a corridor, to its end or to the next choice. Empty at a wall. */
export function corridor(maze: Maze, from: Place, direction: Direction): Place[] {
  const way: Place[] = []
  if (!isOpen(maze, from, direction)) return way
  let [here, ahead] = [from, direction]
  // A maze from elsewhere may go in a circle.
  while (way.length < maze.width * maze.height) {
    here = { x: here.x + steps[ahead].x, y: here.y + steps[ahead].y }
    way.push(here)
    if (maze.forks[here.x]![here.y]) break
    const back = opposite(ahead)
    ahead = directions.find((next) => next !== back && isOpen(maze, here, next))!
  }
  return way
}

const longest = 1000

/** A maze from the journal or from another player; null when nobody can run through it. */
export function readMaze(value: unknown): Maze | null {
  const { width, height, startPoint, goalPoint, walls, visited } = fields(value)
  if (!isWhole(width, 3, longest) || !isWhole(height, 3, longest)) return null
  const isEdge = (x: number, y: number) => x === 0 || y === 0 || x === width - 1 || y === height - 1
  const fits = (value: unknown): value is unknown[][] =>
    isList(value, width) &&
    value.length === width &&
    value.every((column) => isList(column, height) && column.length === height)
  if (!fits(walls)) return null
  const isWalled = walls.every((column, x) =>
    column.every((cell, y) => cell === 1 || (cell === 0 && !isEdge(x, y))),
  )
  if (!isWalled) return null

  const readPlace = (value: unknown): Place | null => {
    const { x, y } = fields(value)
    return isWhole(x, 0, width - 1) && isWhole(y, 0, height - 1) && walls[x]![y] === 0 ? { x, y } : null
  }
  const [start, goal] = [readPlace(startPoint), readPlace(goalPoint)]
  if (!start || !goal || isAt(start, goal)) return null
  const trails = fits(visited) ? visited : []
  return withWays({
    width,
    height,
    startPoint: start,
    goalPoint: goal,
    walls: walls as Maze['walls'],
    visited: columns(width, height, (x, y) => readColour(trails[x]?.[y])),
  })
}

const readColour = (value: unknown) =>
  typeof value === 'string' && /^hsl\(\d{1,3}, ?\d{1,3}%, ?\d{1,3}%\)$/.test(value) ? value : null

export const isSameMaze = (one: Maze, other: Maze): boolean =>
  isAt(one.startPoint, other.startPoint) &&
  isAt(one.goalPoint, other.goalPoint) &&
  JSON.stringify(one.walls) === JSON.stringify(other.walls)
