import { emptyBoard } from './board'
import { minus, plus, polar, times, type Point } from './points'
import { afterTime, drag, press, release, sketchOf, type Sketch, type Tool } from './sketch'

/** A hand shows on a board of its own what can be done. */
export interface Demonstration {
  readonly sketch: Sketch
  readonly hand: Point
  /** The movement under way: where it began, and how much of it is done. */
  readonly movement: number
  readonly from: Point
  readonly done: number
  /** In milliseconds, until the next movement. */
  readonly rest: number
}

interface Movement {
  /** Where the hand is, `part` of the way from where it began. */
  place(from: Point, part: number): Point
  ms: number
  down?: true
  up?: true
  /** The tool that it takes at its end. */
  take?: Tool
  rest?: number
}

/** The tools lie on the board, so that the hand can take them. */
export const toolButtons = (['gear', 'chain', 'momentum', 'play'] as const).map((tool, index) => ({
  tool,
  x: 20 + 80 * index,
  y: 20,
  size: 54,
}))
/** All that the hand reaches. */
export const stage = { width: 680, height: 450 }

const buttonOf = (tool: Tool): Point => {
  const { x, y, size } = toolButtons.find((button) => button.tool === tool)!
  return { x: x + size / 2, y: y + size / 2 }
}

const line = (x: number, y: number) => (from: Point, part: number) =>
  plus(from, times(minus({ x, y }, from), part))
/** Counterclockwise from the top. */
const circle = (radius: number) => (from: Point, part: number) =>
  plus(from, plus({ x: 0, y: radius }, polar((1.5 - 2 * part) * Math.PI, radius)))
const leftHalf = (radius: number) => (from: Point, part: number) => circle(radius)(from, part / 2)
const rightHalf = (radius: number) => (from: Point, part: number) =>
  plus(from, plus({ x: 0, y: -radius }, polar((0.5 - part) * Math.PI, radius)))
const take = (tool: Tool, ms = 1500): Movement => {
  const { x, y } = buttonOf(tool)
  return { place: line(x, y), ms, take: tool }
}
const stroke = { down: true, up: true } as const

const script: Movement[] = [
  take('gear', 2000),
  // A large gear, a small one on its axle, one beside it, and one far away.
  { place: line(300, 200), ms: 1500 },
  { place: circle(100), ms: 1500, ...stroke },
  { place: line(500, 200), ms: 1000 },
  { place: circle(40), ms: 1000, ...stroke },
  { place: line(500, 240), ms: 500 },
  { place: line(300, 300), ms: 1500, ...stroke },
  { place: line(100, 180), ms: 1000 },
  { place: circle(90), ms: 1000, ...stroke },
  { place: line(100, 260), ms: 500 },
  { place: line(180, 260), ms: 1500, ...stroke },
  { place: line(550, 220), ms: 1500 },
  { place: circle(80), ms: 1000, ...stroke },
  // A chain around two of them.
  take('chain'),
  { place: line(280, 150), ms: 1500 },
  { place: leftHalf(140), ms: 1500, down: true, rest: 0 },
  { place: line(600, 400), ms: 1000, rest: 0 },
  { place: rightHalf(110), ms: 1000, rest: 0 },
  { place: line(280, 150), ms: 1000, up: true },
  // One drives all.
  take('momentum'),
  { place: line(185, 180), ms: 1500 },
  { place: line(150, 190), ms: 1000, ...stroke },
  take('play'),
  // Everything is scratched out again.
  take('chain', 3000),
  { place: line(425, 250), ms: 1000 },
  { place: line(525, 150), ms: 1000, ...stroke },
  take('gear'),
  { place: line(20, 250), ms: 1000 },
  { place: line(650, 300), ms: 1500, ...stroke },
  { place: line(425, 200), ms: 1000 },
  { place: line(200, 400), ms: 1500, ...stroke },
]

export function newDemonstration(): Demonstration {
  const hand = buttonOf('play')
  return { sketch: sketchOf(emptyBoard(), null), hand, movement: 0, from: hand, done: 0, rest: 0 }
}

/** The demonstration after that many milliseconds; null at its end. */
export function goOn(demonstration: Demonstration, passed: number): Demonstration | null {
  const { movement, from, done, rest } = demonstration
  const sketch = afterTime(demonstration.sketch, passed)
  if (rest > 0) return { ...demonstration, sketch, rest: Math.max(0, rest - passed) }
  const now = script[movement]
  if (!now) return null
  const part = Math.min(1, done + passed / now.ms)
  const hand = now.place(from, part)
  const pressed = done === 0 && now.down ? press(sketch, from) : sketch
  const moved = drag(pressed, [hand])
  if (part < 1) return { ...demonstration, sketch: moved, hand, done: part }
  const ended = now.up ? release(moved) : moved
  return {
    sketch: now.take ? { ...ended, tool: now.take } : ended,
    hand,
    movement: movement + 1,
    from: hand,
    done: 0,
    rest: now.rest ?? 500,
  }
}
