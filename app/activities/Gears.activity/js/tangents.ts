import { angleTo, distance, hardly, minus, plus, polar, times, type Point } from './points'
import type { Line } from './segments'

export interface Circle {
  center: Point
  radius: number
}

/** As seen on the way towards the circle. */
export type Side = 'left' | 'right'
type Both<Thing> = Record<Side, Thing>

/** Where lines from a point touch a circle; null from its inside. */
export function touchPoints(from: Point, { center, radius }: Circle): Both<Point> | null {
  const away = distance(from, center)
  if (Math.abs(away - radius) < hardly) return { left: from, right: from }
  if (away < radius) return null
  const length = Math.sqrt(away ** 2 - radius ** 2)
  const towards = angleTo(from, center)
  const aside = Math.asin(radius / away)
  return {
    left: plus(from, polar(towards - aside, length)),
    right: plus(from, polar(towards + aside, length)),
  }
}

/** The lines of an open belt from one circle to another. */
export function openTangents(from: Circle, to: Circle): Both<Line> | null {
  if (from.radius < to.radius) {
    const lines = openTangents(to, from)
    return lines && { left: reversed(lines.right), right: reversed(lines.left) }
  }
  const more = from.radius - to.radius
  if (more === 0) {
    const towards = angleTo(from.center, to.center)
    const beside = (angle: number) =>
      moved({ start: from.center, end: to.center }, polar(towards + angle, to.radius))
    return { left: beside(-Math.PI / 2), right: beside(Math.PI / 2) }
  }
  const touch = touchPoints(to.center, { center: from.center, radius: more })
  const along = (start: Point) =>
    moved({ start, end: to.center }, times(minus(start, from.center), to.radius / more))
  // Left on the way there is right on the way back.
  return touch && { left: along(touch.right), right: along(touch.left) }
}

/** The lines of a crossed belt. */
export function crossedTangents(from: Circle, to: Circle): Both<Line> | null {
  const sum = from.radius + to.radius
  const touch = touchPoints(to.center, { center: from.center, radius: sum })
  const along = (start: Point) =>
    moved({ start, end: to.center }, times(minus(from.center, start), to.radius / sum))
  return touch && { left: along(touch.right), right: along(touch.left) }
}

const reversed = ({ start, end }: Line): Line => ({ start: end, end: start })
const moved = ({ start, end }: Line, by: Point): Line => ({ start: plus(start, by), end: plus(end, by) })
