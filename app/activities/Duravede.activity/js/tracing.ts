import type { Point, Stroke } from './library'

/** How far a child has come with the strokes of a model. */
export interface Tracing {
  readonly strokes: readonly Stroke[]
  /** The stroke she is at, and the next point on its way. */
  readonly start: number
  readonly index: number
}

export interface Tolerance {
  /** How far beside the point, in units of the model. */
  readonly precision: number
  /** How far the pen may lean from the way, in radians. */
  readonly angle: number
}

/**
 * Under a finger nobody sees the line. A hand trembles as much on a small letter: `scale` is how many pixels a unit
 * has there.
 */
export const toleranceOf = (finger: boolean, windowHeight: number, scale: number): Tolerance =>
  finger
    ? { precision: Math.max(8000 / windowHeight, 16 / scale), angle: 1.4 }
    : { precision: Math.max(5, 8 / scale), angle: 0.7 }

export const startTracing = (strokes: readonly Stroke[]): Tracing => ({ strokes, start: 0, index: 0 })

export const isTraced = ({ strokes, start }: Tracing): boolean => start === strokes.length

/** Where the pen has to go next. */
export function target({ strokes, start, index }: Tracing): Point | undefined {
  const stroke = strokes[start]
  return stroke?.path[index] ?? stroke
}

/**
 * Goes on to the next point if the pen is near enough and comes along the way; otherwise nothing changes. Hands
 * round off the corners: who is already at the point behind the next one has passed both.
 */
export function reach(tracing: Tracing, pen: Point, tolerance: Tolerance): Tracing {
  const { strokes, start, index } = tracing
  const way = strokes[start]?.path ?? []
  const reached = [index, index + 1].find((place) => isAt(strokes[start], place, pen, tolerance))
  if (reached === undefined) return tracing
  return reached + 1 < way.length
    ? { strokes, start, index: reached + 1 }
    : { strokes, start: start + 1, index: 0 }
}

function isAt(
  stroke: Stroke | undefined,
  place: number,
  pen: Point,
  { precision, angle }: Tolerance,
): boolean {
  const goal = stroke?.path[place] ?? (place === 0 ? stroke : undefined)
  if (!goal || distance(pen, goal) > precision) return false
  const before = stroke!.path[place - 1]
  if (!before || distance(before, pen) <= 0.5) return true
  return between(direction(before, goal), direction(before, pen)) < angle
}

/** A quick hand is seen only here and there: this fills in the places between, one unit apart. */
export function placesBetween(from: Point, to: Point): Point[] {
  const count = Math.max(1, Math.ceil(distance(from, to)))
  return Array.from({ length: count }, (_, step) => mix(from, to, (step + 1) / count))
}

/** A line for each stroke that is begun. */
export const tracedLines = ({ strokes, start, index }: Tracing): Point[][] =>
  strokes
    .slice(0, start + 1)
    .map((stroke, place) => [stroke, ...(place < start ? stroke.path : stroke.path.slice(0, index))])

export interface Shown {
  readonly lines: Point[][]
  readonly pen: Point
  readonly ended: boolean
}

/** What the pen has written by itself after some time, with `step` milliseconds from point to point. */
export function writtenAfter(strokes: readonly Stroke[], passed: number, step: number): Shown {
  const lines: Point[][] = []
  let left = passed / step
  for (const stroke of strokes) {
    const way = [stroke, ...stroke.path]
    const whole = Math.floor(left)
    if (whole < way.length - 1) {
      const pen = mix(way[whole]!, way[whole + 1]!, left - whole)
      return { lines: [...lines, [...way.slice(0, whole + 1), pen]], pen, ended: false }
    }
    lines.push(way)
    left -= Math.max(1, stroke.path.length) + pause
    if (left < 0) return { lines, pen: way.at(-1)!, ended: false }
  }
  return { lines, pen: lines.at(-1)!.at(-1)!, ended: left >= lastPause }
}

/** In steps: between two strokes, and before it is the child's turn. */
const pause = 3
const lastPause = 10 - pause

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y)
const direction = (from: Point, to: Point) => Math.atan2(to.y - from.y, to.x - from.x)
const mix = (a: Point, b: Point, share: number): Point => ({
  x: a.x + (b.x - a.x) * share,
  y: a.y + (b.y - a.y) * share,
})

/** Between two lines, whichever way they are drawn: at most a quarter turn. */
function between(a: number, b: number): number {
  const turned = Math.abs(a - b) % Math.PI
  return Math.min(turned, Math.PI - turned)
}
