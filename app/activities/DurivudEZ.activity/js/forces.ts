import type { Point } from './shape'

/** Which way things fall: down, then on counterclockwise in eighths. The journal keeps the number. */
export const directions = [
  { x: 0, y: 1 },
  { x: 1, y: 1 },
  { x: 1, y: 0 },
  { x: 1, y: -1 },
  { x: 0, y: -1 },
  { x: -1, y: -1 },
  { x: -1, y: 0 },
  { x: -1, y: 1 },
] as const

export type Direction = (typeof directions)[number]

/** All in pixels per millisecond squared, as everything weighs the same. */
const falling = 0.0004

export const gravity = ({ x, y }: Direction): Point => ({ x: x * falling, y: y * falling })

/** How things draw each other, by one over the square of their distance. */
export function attraction(from: Point, to: Point): Point {
  const apart = Math.max(30, Math.hypot(to.x - from.x, to.y - from.y))
  const pull = 0.5 / apart ** 3
  return { x: pull * (to.x - from.x), y: pull * (to.y - from.y) }
}

const ofWater = { density: 0.0011, drag: 0.02, lift: 0.9, part: 0.6 }

/** What water adds to gravity for something of that density and speed. */
export function buoyancy(direction: Direction, density: number, speed: Point): Point {
  const sinks = density > ofWater.density
  const lift = (ofWater.density / density) * ofWater.lift
  const drag = sinks ? ofWater.drag / 2 : ofWater.drag
  const along = (axis: 'x' | 'y') =>
    direction[axis] * falling * ((sinks ? 0.2 : 0) - lift) - speed[axis] * drag
  return { x: along('x'), y: along('y') }
}

/** The corners of the water: it gathers where things fall to. */
export function waterIn({ x, y }: Direction, width: number, height: number): Point[] {
  const wide = ofWater.part * width
  const high = ofWater.part * height
  const corner = { x: x > 0 ? width : 0, y: y > 0 ? height : 0 }
  if (x !== 0 && y !== 0)
    return [corner, { x: corner.x - x * wide, y: corner.y }, { x: corner.x, y: corner.y - y * high }]
  const [left, right] = x === 0 ? [0, width] : [corner.x, corner.x - x * wide]
  const [top, bottom] = y === 0 ? [0, height] : [corner.y, corner.y - y * high]
  return [
    { x: left, y: top },
    { x: right, y: top },
    { x: right, y: bottom },
    { x: left, y: bottom },
  ]
}

/** Whether a place lies in a convex area, or on its edge. */
export function isIn(area: readonly Point[], { x, y }: Point): boolean {
  const sides = area.map((from, index) => {
    const to = area[(index + 1) % area.length]!
    return (to.x - from.x) * (y - from.y) - (to.y - from.y) * (x - from.x)
  })
  return sides.every((side) => side >= 0) || sides.every((side) => side <= 0)
}

/** The direction to which a device is tilted, as the screen stands; null when it lies too flat to tell. */
export function tiltedTo({ x, y }: Point): number | null {
  const towards = (value: number, least: number) => (Math.abs(value) > least ? Math.sign(value) : 0)
  const side = towards(-x, 4.75)
  const down = towards(y, 4.5)
  const index = directions.findIndex((direction) => direction.x === side && direction.y === down)
  return index < 0 ? null : index
}
