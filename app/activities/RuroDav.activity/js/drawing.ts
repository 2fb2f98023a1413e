/*
 * Paints a level as it stands at a given moment, without changing it. While the level opens, only
 * the growing goal and start are drawn; afterwards come the ground, start, goal and faces, and
 * last the winner's colour over them all. The ground is kept on a canvas of its own, to which
 * mark() adds single trails between full paintings. Every part takes its measures from cellsOf(),
 * so they must all be given the same maze and surface to fit together.
 */
import type { Surface } from 'vorla-web/kit/surface'
import { openingTime, winningTime, type Level } from './level'
import type { Maze, Place } from './maze'

const wall = '#101010'
const floor = '#ffffff'
const start = 'hsl(0, 0%, 80%)'
/** Waits at the start until somebody plays. */
const waitingFace = 'hsl(0, 90%, 50%)'

type Context = CanvasRenderingContext2D

export interface Cells {
  width: number
  height: number
}

/** How large a cell is. Where a maze ends with two walls, only one of them is shown. */
export function cellsOf(
  { startPoint, goalPoint }: Maze,
  { width, height }: Pick<Surface, 'width' | 'height'>,
): Cells {
  // The further of start and goal, plus its own column and one wall, gives the number of columns.
  // With the goal at x 9 and a width of 1100, that is 11 columns of 100. A maze 10 wide has its
  // far corner at 7, so 9 columns share the width and the tenth lies outside.
  return {
    width: Math.floor(width / (Math.max(startPoint.x, goalPoint.x) + 2)),
    height: Math.floor(height / (Math.max(startPoint.y, goalPoint.y) + 2)),
  }
}

/** Floor and trails change little, so they are painted once, and copied for each picture. */
export class Ground {
  private readonly canvas = document.createElement('canvas')
  private readonly context = this.canvas.getContext('2d')!
  private maze: Maze | null = null
  private cells: Cells = { width: 0, height: 0 }
  private size = ''

  drawOn(surface: Surface, maze: Maze): void {
    const { context, width, height } = surface
    // The canvas's own width is part of it, so a change of resolution alone also paints the ground
    // anew.
    const size = `${width} ${height} ${context.canvas.width}`
    if (this.maze !== maze || this.size !== size) this.paint(surface, maze)
    this.maze = maze
    this.size = size
    context.drawImage(this.canvas, 0, 0, width, height)
  }

  /**
   * The colour is read from the maze, so it must be entered in visited before this is called.
   * Before the first painting there is no maze, and nothing is drawn; paint() later takes up all
   * trails.
   */
  mark({ x, y }: Place): void {
    const colour = this.maze?.visited[x]![y]
    if (colour) disc(this.context, { x, y }, this.cells, 0.5, colour)
  }

  private paint({ context, width, height }: Surface, maze: Maze) {
    this.cells = cellsOf(maze, { width, height })
    // Setting the size clears the canvas and resets its transform, so the scale below doesn't add
    // to an earlier one.
    this.canvas.width = context.canvas.width
    this.canvas.height = context.canvas.height
    this.context.scale(this.canvas.width / width, this.canvas.height / height)
    this.context.fillStyle = wall
    // Wall goes everywhere first, so the strip that rounding down the cells leaves at the right
    // and bottom is wall too.
    this.context.fillRect(0, 0, width, height)
    this.context.fillStyle = floor
    const { width: w, height: h } = this.cells
    maze.walls.forEach((column, x) =>
      column.forEach((cell, y) => cell === 0 && this.context.fillRect(x * w, y * h, w, h)),
    )
    // mark() reads this field, so it has to be set before the trails are painted.
    this.maze = maze
    maze.visited.forEach((column, x) => column.forEach((colour, y) => colour && this.mark({ x, y })))
  }
}

export function drawLevel(surface: Surface, level: Level, ground: Ground, now: number): void {
  const { context, width, height } = surface
  const { maze, phase, time, winner, runners } = level
  const { startPoint, goalPoint } = maze
  const cells = cellsOf(maze, surface)

  if (phase === 'starting') {
    const part = easeInOut(time / openingTime)
    const size = { width: part * cells.width, height: part * cells.height }
    // The goal grows out of its outer corner. At x 1 its left edge stays put, otherwise its right
    // one: with cells 100 wide, x 9 and half the opening gone, it is 50 wide and begins at 950.
    const left = goalPoint.x === 1 ? goalPoint.x * cells.width : (goalPoint.x + 1) * cells.width - size.width
    const top =
      goalPoint.y === 1 ? goalPoint.y * cells.height : (goalPoint.y + 1) * cells.height - size.height
    context.fillStyle = goalColour(now)
    context.fillRect(left, top, size.width, size.height)
    return disc(context, startPoint, cells, 0.9 * part, start)
  }

  ground.drawOn(surface, maze)
  disc(context, startPoint, cells, 0.9, start)
  drawGoal(surface, maze, now)
  if (phase === 'playing' && runners.size === 0) face(context, startPoint, cells, waitingFace)
  for (const runner of runners.values()) face(context, runner.place, cells, runner.colour)

  // What follows must come last, as it covers the maze and the faces.
  if (!winner) return
  // The diagonal reaches every corner from wherever the goal is. The level's time runs on after
  // winningTime; without the limit of 1, easeOut would make the circle shrink again.
  const radius = Math.hypot(width, height) * easeOut(Math.min(1, time / winningTime))
  context.fillStyle = winner.colour
  circle(context, (winner.place.x + 0.5) * cells.width, (winner.place.y + 0.5) * cells.height, radius)
}

/** On whole pixels of the screen: it is painted over itself, and soft edges would grow. */
export function drawGoal(surface: Surface, maze: Maze, now: number): void {
  const { context } = surface
  const { x, y } = maze.goalPoint
  const { width, height } = cellsOf(maze, surface)
  // How many canvas pixels one unit has across and down.
  const { a: across, d: down } = context.getTransform()
  // With cells 33 wide and a scale of 1.5, the cell at x 1 would span 49.5 to 99 pixels; it is
  // painted from 50 to 99, then divided back into units.
  const [left, right] = [Math.round(x * width * across), Math.round((x + 1) * width * across)]
  const [top, bottom] = [Math.round(y * height * down), Math.round((y + 1) * height * down)]
  context.fillStyle = goalColour(now)
  context.fillRect(left / across, top / down, (right - left) / across, (bottom - top) / down)
}

function goalColour(now: number): string {
  // The hue swings between 0 and 240 in about 19 seconds, the lightness between 50 and 70 ten
  // times as fast.
  const hue = Math.floor(120 * (1 + Math.cos(now / 3000)))
  const lightness = Math.floor(50 + 10 * (1 + Math.cos(now / 300)))
  return `hsl(${hue}, 90%, ${lightness}%)`
}

const easeInOut = (part: number) => (part < 0.5 ? 2 * part ** 2 : 1 - 2 * (1 - part) ** 2)
const easeOut = (part: number) => Math.sqrt(1 - (part - 1) ** 2)

function circle(context: Context, x: number, y: number, radius: number) {
  context.beginPath()
  context.arc(x, y, radius, 0, 2 * Math.PI)
  context.fill()
}

/**
 * The scale is the diameter as a part of the cell's shorter side: 1 would touch its edges.
 */
function disc(context: Context, { x, y }: Place, cells: Cells, scale: number, colour: string) {
  context.fillStyle = colour
  circle(
    context,
    (x + 0.5) * cells.width,
    (y + 0.5) * cells.height,
    (scale * Math.min(cells.width, cells.height)) / 2,
  )
}

function face(context: Context, place: Place, cells: Cells, colour: string) {
  disc(context, place, cells, 0.9, colour)
  // Within a square, so that the face stays round in cells that aren't.
  const side = Math.min(cells.width, cells.height)
  const left = (place.x + 0.5) * cells.width - side / 2
  const top = (place.y + 0.5) * cells.height - side / 2
  // Turns parts of the square, from 0 to 1, into places on the surface.
  const at = (x: number, y: number) => [left + x * side, top + y * side] as const
  const eye = (0.28 * side) / 2
  for (const x of [0.3, 0.7]) {
    context.fillStyle = 'white'
    circle(context, ...at(x, 0.45), eye)
    context.fillStyle = 'black'
    circle(context, ...at(x, 0.45), eye / 2)
  }
  context.fillStyle = 'white'
  context.beginPath()
  context.moveTo(...at(0.25, 0.65))
  // Both curves join the same two corners. The lower one is pulled further down, and the space
  // between them is the open mouth.
  context.quadraticCurveTo(...at(0.5, 0.75), ...at(0.75, 0.65))
  context.quadraticCurveTo(...at(0.5, 1), ...at(0.25, 0.65))
  context.fill()
}
