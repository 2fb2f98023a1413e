/*
 * Measures the straight and round pieces that make up a chain's path: their length, the place some
 * way along them, and how near they come to a point or to each other. Questions about arcs rest on
 * angles counted from the arc's start in its own direction. Distances between pieces look for a
 * crossing or for facing arcs first, then fall back on the ends.
 */
import {
  angleTo,
  cross,
  distance,
  hardly,
  minus,
  mod,
  nearestOnLine,
  plus,
  polar,
  times,
  wholeTurn,
  type Point,
} from './points'

export type Direction = 'clockwise' | 'counterclockwise'

export interface Line {
  readonly start: Point
  readonly end: Point
}

/** A piece of a circle. */
export interface Arc extends Line {
  readonly center: Point
  readonly radius: number
  readonly startAngle: number
  readonly endAngle: number
  readonly direction: Direction
}

/** What the path of a chain is made of. */
export type Segment = Line | Arc

export const isArc = (segment: Segment): segment is Arc => 'center' in segment

export const arc = (shape: Omit<Arc, 'start' | 'end'>): Arc => ({
  ...shape,
  start: plus(shape.center, polar(shape.startAngle, shape.radius)),
  end: plus(shape.center, polar(shape.endAngle, shape.radius)),
})

/** How far it is from the start of an arc to an angle, in its own direction. */
const turnTo = ({ startAngle, direction }: Arc, angle: number): number =>
  mod(direction === 'clockwise' ? angle - startAngle : startAngle - angle, wholeTurn)

/**
 * The start counts and the end doesn't. Counting from the start lets an arc run across angle 0:
 * clockwise from 3π/2 to π/2 is a turn of π, and angle 0 lies π/2 along it. With equal angles
 * nothing is held, as the turn is 0.
 */
const holdsAngle = (segment: Arc, angle: number): boolean =>
  turnTo(segment, angle) < turnTo(segment, segment.endAngle)

export const lengthOf = (segment: Segment): number =>
  isArc(segment) ? turnTo(segment, segment.endAngle) * segment.radius : distance(segment.start, segment.end)

export function pointAt(segment: Segment, along: number): Point {
  if (!isArc(segment)) {
    const { start, end } = segment
    // A line without length would divide by 0; with 1 instead, `way` is zero and the result is its
    // start.
    return plus(start, times(minus(end, start), along / (distance(start, end) || 1)))
  }
  const turn = (segment.direction === 'clockwise' ? along : -along) / segment.radius
  return plus(segment.center, polar(segment.startAngle + turn, segment.radius))
}

export function distanceToPoint(segment: Segment, point: Point): number {
  if (!isArc(segment)) return distance(point, nearestOnLine(segment, point))
  return holdsAngle(segment, angleTo(segment.center, point))
    ? Math.abs(distance(point, segment.center) - segment.radius)
    : Math.min(distance(point, segment.start), distance(point, segment.end))
}

export function distanceBetween(a: Segment, b: Segment): number {
  if (isArc(a) && isArc(b)) {
    const towards = angleTo(a.center, b.center)
    const between = distance(a.center, b.center)
    // The nearest spots of two separate circles lie on the line between their centers, so each arc
    // must hold the angle towards the other. With one shared center there is no such angle.
    if (between > hardly && holdsAngle(a, towards) && holdsAngle(b, towards + Math.PI))
      return Math.max(0, between - a.radius - b.radius)
    return betweenEnds(a, b)
  }
  if (isArc(b)) return distanceBetween(b, a)
  if (!isArc(a)) return intersection(a, b) ? 0 : betweenEnds(a, b)
  if (meets(a, b)) return 0
  return Math.min(distanceToPoint(a, nearestOnLine(b, a.center)), betweenEnds(a, b))
}

const betweenEnds = (a: Segment, b: Segment): number =>
  Math.min(
    distanceToPoint(a, b.start),
    distanceToPoint(a, b.end),
    distanceToPoint(b, a.start),
    distanceToPoint(b, a.end),
  )

/** Where two lines cross; parallel ones never do. */
export function intersection(a: Line, b: Line): Point | null {
  const way = minus(a.end, a.start)
  const other = minus(b.end, b.start)
  const both = cross(way, other)
  if (Math.abs(both) <= hardly) return null
  // Parts of the way along each line, from 0 to 1. For (0, 0) to (10, 0) and (4, -5) to (4, 5),
  // `both` is 100, onA 0.4 and onB 0.5, so they cross at (4, 0).
  const onA = cross(minus(b.start, a.start), other) / both
  const onB = cross(minus(b.start, a.start), way) / both
  return onA >= 0 && onA <= 1 && onB >= 0 && onB <= 1 ? plus(a.start, times(way, onA)) : null
}

/** Whether a line touches an arc. */
function meets(arc: Arc, { start, end }: Line): boolean {
  const way = minus(end, start)
  const from = minus(start, arc.center)
  // |from + part · way| = radius
  const a = way.x ** 2 + way.y ** 2
  const b = from.x * way.x + from.y * way.y
  // When the line misses the circle the root is NaN, and so are both parts; their comparisons fail
  // and the answer is false.
  const root = Math.sqrt(b ** 2 - a * (from.x ** 2 + from.y ** 2 - arc.radius ** 2))
  return [(-b - root) / a, (-b + root) / a].some(
    (part) => part >= 0 && part <= 1 && holdsAngle(arc, angleTo(arc.center, plus(start, times(way, part)))),
  )
}
