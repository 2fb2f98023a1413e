import { circleOf, pitchRadius, type Chain, type Gear } from './board'
import { distance, hardly, stepsAlong, type Point } from './points'
import { distanceToPoint, type Line } from './segments'
import { crossedTangents, openTangents, touchPoints, type Side } from './tangents'

/** What decides on which side of a gear a chain lies. */
export type Course = Pick<Chain, 'direction' | 'innerGearIds'>

/** Where the chain leaves a gear, seen from the next place on its way; it comes to the gear on the other side. */
export const leavingSide = (gear: Gear, { direction, innerGearIds }: Course): Side =>
  (direction === 'clockwise') === innerGearIds.has(gear.id) ? 'left' : 'right'
const comingSide = (gear: Gear, course: Course): Side =>
  leavingSide(gear, course) === 'left' ? 'right' : 'left'

/** The straight part of a chain from one gear to another; null when one lies over the other. */
export function straightRun(from: Gear, to: Gear, course: Course): Line | null {
  const { innerGearIds } = course
  const tangents = innerGearIds.has(from.id) === innerGearIds.has(to.id) ? openTangents : crossedTangents
  return tangents(circleOf(from), circleOf(to))?.[leavingSide(from, course)] ?? null
}

/** The gears that carry a chain which is pulled tight from a loop, in their order. */
export function gearsAroundLoop(loop: readonly Point[], gears: readonly Gear[], course: Course): Gear[] {
  const start = loop[0]!
  for (const { point, along } of stepsAlong(loop)) {
    const first = firstOnLine({ start, end: point }, gears, [])
    if (!first) continue
    const around = [first, ...gearsAlong(loop, first, gears, course, { from: along })]
    const end = touchPoints(start, circleOf(first))?.[leavingSide(first, course)]
    if (end) around.push(...gearsAlong([start, end], around.at(-1)!, gears, course, { closed: false }))
    return withoutRepeats(around)
  }
  return []
}

/** The gears that a band meets which is held by `first` and pulled along a path. */
export function gearsAlong(
  path: readonly Point[],
  first: Gear,
  gears: readonly Gear[],
  course: Course,
  part: { from?: number; closed?: boolean },
): Gear[] {
  const found = [first]
  for (const { point } of stepsAlong(path, part)) {
    const last = found.at(-1)!
    const start = touchPoints(point, circleOf(last))?.[comingSide(last, course)]
    const next = start && firstOnLine({ start, end: point }, gears, [last])
    if (next) found.push(next)
  }
  return found.slice(1)
}

/** The gear on a line that is nearest to its start. */
export function firstOnLine(line: Line, gears: readonly Gear[], except: readonly Gear[]): Gear | undefined {
  const away = (gear: Gear) => Math.max(0, distance(line.start, gear.location) - pitchRadius(gear))
  return gears
    .filter(
      (gear) => !except.includes(gear) && distanceToPoint(line, gear.location) < pitchRadius(gear) + hardly,
    )
    .sort((a, b) => away(a) - away(b))[0]
}

/** In a ring, no gear follows itself. */
export function withoutRepeats(ring: readonly Gear[]): Gear[] {
  const left = ring.filter((gear, index) => gear !== ring[(index + 1) % ring.length])
  return left.length === ring.length ? left : withoutRepeats(left)
}
