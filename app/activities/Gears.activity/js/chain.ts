/*
 * Measures and tests laid chains through their list of lines and arcs, and changes none of them.
 * Distances and cuts are taken from the segments themselves. What lies inside is judged by a
 * coarser polygon, in which an arc counts with its start and its middle. Gears on passed levels
 * are left out by id before a chain is compared with the rest.
 */
import { lengthOfChain, pitchRadius, type Chain, type Gear } from './board'
import { hardly, isInside, mod, wholeTurn, type Point } from './points'
import { distanceBetween, distanceToPoint, isArc, lengthOf, pointAt, type Segment } from './segments'

export type Gears = ReadonlyMap<string, Gear>

export const chainWidth = 8

/** The chain as a polygon. */
export const outline = (segments: readonly Segment[]): Point[] =>
  segments.flatMap((segment) =>
    isArc(segment) ? [segment.start, pointAt(segment, lengthOf(segment) / 2)] : [segment.start],
  )

export const nearGears = (gears: Gears, ignored: ReadonlySet<string>): Gear[] =>
  [...gears.values()].filter(({ id }) => !ignored.has(id))

export const distanceBetweenChains = (a: Chain, b: Chain): number =>
  Math.min(...a.segments.flatMap((one) => b.segments.map((other) => distanceBetween(one, other))))

/** Whether it lies over a gear that doesn't carry it. */
export const crossesGear = (chain: Chain, gears: Gears): boolean =>
  nearGears(gears, chain.ignoredGearIds).some(
    (gear) =>
      !chain.supportingGearIds.includes(gear.id) &&
      chain.segments.some((segment) => distanceToPoint(segment, gear.location) < pitchRadius(gear) + hardly),
  )

/** Whether a stroke cuts it. */
export const isCut = (chain: Chain, stroke: readonly Point[]): boolean =>
  stroke.slice(1).some((end, index) => {
    // `slice(1)` shifts the index, so `stroke[index]` is the point before `end`; a stroke of one
    // point cuts nothing.
    const cut = { start: stroke[index]!, end }
    return chain.segments.some((segment) => distanceBetween(segment, cut) === 0)
  })

export const holdsGear = ({ segments }: Chain, gear: Gear): boolean =>
  isInside(gear.location, outline(segments))

/** Places on it at equal distances, which travel with it. */
export function marksOn(chain: Chain, count: number): Point[] {
  const { segments, rotation, direction } = chain
  const length = lengthOfChain(chain)
  const travelled = ((direction === 'clockwise' ? 1 : -1) * rotation) / wholeTurn
  return Array.from({ length: count }, (_, index) => {
    // A share of the way round, kept within one round: with a length of 200 and a clockwise
    // quarter turn, mark 0 lies at 50.
    let rest = mod(index / count + travelled, 1) * length
    for (const segment of segments) {
      const own = lengthOf(segment)
      if (rest < own) return pointAt(segment, rest)
      rest -= own
    }
    // Rounding can leave a rest after the last segment; a closed chain ends where it starts.
    return segments[0]!.start
  })
}
