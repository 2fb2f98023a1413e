/*
 * Finds the way of a chain over the gears and refuses it where it can't lie. A new loop first
 * settles which level of each system counts, which gears are inside and which way the chain runs;
 * a moved or removed gear starts from the carriers known before. All three ways end in `layOver`,
 * which adds and drops carriers until the runs between them are free, and then builds lines and
 * arcs. Null means that the chain has no place; the chain passed in is never changed, so the
 * caller can keep it.
 */
import { circleOf, innerRadius, outerRadius, pitchRadius, type Chain, type Gear } from './board'
import { chainWidth, nearGears, outline, type Gears } from './chain'
import {
  firstOnLine,
  gearsAlong,
  gearsAroundLoop,
  leavingSide,
  straightRun,
  withoutRepeats,
  type Course,
} from './course'
import {
  angleTo,
  distance,
  distanceToPath,
  doubleArea,
  isInside,
  mod,
  plus,
  polar,
  type Point,
} from './points'
import { arc, distanceBetween, intersection, isArc, lengthOf, type Arc, type Segment } from './segments'
import { touchPoints } from './tangents'

/** A chain around the gears that a child has drawn a loop around; null when it can't lie there. */
export function chainFromLoop(id: string, loop: readonly Point[], gears: Gears): Chain | null {
  const ignoredGearIds = otherLevels(loop, gears)
  const near = nearGears(gears, ignoredGearIds)
  const innerGearIds = idsOf(near.filter((gear) => isGearInside(gear, loop)))
  if (innerGearIds.size < 2) return null
  const course: Course = { direction: doubleArea(loop) > 0 ? 'clockwise' : 'counterclockwise', innerGearIds }
  const carriers = gearsAroundLoop(loop, near, course)
  // Loop and empty segments only fill the places: `layOver` puts its own points and segments
  // there. Group, level and connections are left as they are here.
  const drawn = { id, group: 0, level: 0, connections: new Map(), rotation: 0, points: loop, segments: [] }
  return layOver(
    carriers,
    { ...drawn, ...course, ignoredGearIds, supportingGearIds: idList(carriers) },
    gears,
  )
}

/** The chain after its gears have moved; null when it can't lie there any more. */
export const layAgain = (chain: Chain, gears: Gears): Chain | null =>
  layOver(
    chain.supportingGearIds.flatMap((id) => gears.get(id) ?? []),
    chain,
    gears,
  )

/** The chain after one gear was taken away. Where it lay on that gear it looks for others. */
export function layWithout(chain: Chain, id: string, gears: Gears): Chain | null {
  const { points, supportingGearIds } = chain
  const near = nearGears(gears, levelsPassed(chain, gears))
  // Two points belong to each carrier: 2 * index is where the chain leaves it, 2 * index - 1 where
  // it comes to it. For the first of three carriers the latter is -1, which wraps to 5.
  const at = (index: number) => points[mod(index, points.length)]!
  const carriers = supportingGearIds.flatMap((carrier, index) => {
    if (carrier !== id) return gears.get(carrier) ?? []
    const before = gears.get(supportingGearIds.at(index - 1)!)
    // The old way past the lost gear, from coming to it until reaching the next one. A band held
    // by the carrier before is pulled along it and catches on what it meets.
    const way = [at(2 * index - 1), at(2 * index), at(2 * index + 1)]
    return before ? gearsAlong(way, before, near, chain, { closed: false }) : []
  })
  // With the gear gone, the same carrier may stand on both sides of the gap. Of two carriers
  // nothing is left then, and `layOver` gives null.
  const left = withoutRepeats(carriers)
  return layOver(left, { ...chain, supportingGearIds: idList(left) }, gears)
}

/**
 * Lays a chain tightly over gears. Where another gear is in its way it runs over that one too, and a gear that
 * would twist it is left out.
 */
function layOver(carriers: readonly Gear[], chain: Chain, gears: Gears, attempts = gears.size): Chain | null {
  // Each twist that is resolved costs one attempt, so the calls come to an end even if gears keep
  // replacing each other.
  if (carriers.length < 2 || attempts < 0 || neighboursOverlap(carriers)) return null
  const ignoredGearIds = levelsPassed(chain, gears)
  const near = nearGears(gears, ignoredGearIds)
  const order = [...carriers]

  // The list grows while it is gone through.
  for (let index = 0; index < order.length; index++) {
    // Gears in the way may be added again and again; this bound ends the loop.
    if (order.length > 4 * gears.size) return null
    const before = order[index]!
    const gear = order[(index + 1) % order.length]!
    const after = order[(index + 2) % order.length]!
    const coming = straightRun(before, gear, chain)
    const going = straightRun(gear, after, chain)
    if (!coming || !going) return null
    // When the runs before and after a gear cross, the chain would make a small loop there instead
    // of being held by the gear.
    const twist = intersection(coming, going)
    if (twist) {
      // The way of the chain once it lets go of the gear: from the carrier before, over the
      // crossing, to the one after. A missing touch point is left out.
      const way = [
        touchPoints(twist, circleOf(before))?.[leavingSide(before, chain) === 'left' ? 'right' : 'left'],
        twist,
        touchPoints(twist, circleOf(after))?.[leavingSide(after, chain)],
      ].filter((point) => point !== undefined)
      const found = gearsAlong(way, before, near, chain, { closed: false })
      // The pulled chain catches on the same gear again, so another attempt would get no further.
      if (found.includes(gear)) return null
      order.splice((index + 1) % order.length, 1, ...found)
      // Runs that were already checked may have changed, so everything is gone through anew.
      return layOver(withoutRepeats(order), chain, gears, attempts - 1)
    }
    const inTheWay = firstOnLine(coming, near, [before, gear])
    if (!inTheWay) continue
    // Placed between the two, it is `before` in the next round, which looks at the rest of the way
    // to `gear`.
    order.splice(index + 1, 0, inTheWay)
    if (neighboursOverlap(order)) return null
  }

  const runs = order.map((gear, index) => straightRun(gear, order[(index + 1) % order.length]!, chain))
  if (!runs.every((run) => run !== null)) return null
  const segments = runs.flatMap((run, index) => {
    const next = (index + 1) % order.length
    // Run, then the arc on the gear where it ends; the last arc leads back to the first run. Two
    // carriers give four segments.
    return [run, arcOver(order[next]!, run.end, runs[next]!.start, chain)]
  })
  if (touchesItself(segments)) return null
  const innerGearIds = idsOf(near.filter((gear) => isInside(gear.location, outline(segments))))
  // A carrier that was inside must still be there, even if a twist has dropped it from the order.
  // Otherwise the chain would have slipped off it.
  if (chain.supportingGearIds.some((id) => chain.innerGearIds.has(id) && !innerGearIds.has(id))) return null
  // `layWithout` relies on these pairs and on their order matching the carriers.
  const points = runs.flatMap(({ start, end }) => [start, end])
  return { ...chain, points, segments, ignoredGearIds, innerGearIds, supportingGearIds: idList(order) }
}

const idList = (gears: readonly Gear[]): string[] => gears.map(({ id }) => id)
const idsOf = (gears: readonly Gear[]): Set<string> => new Set(idList(gears))

/** Of each system, the chain lies on the level whose gears come nearest to the loop without being cut by it. */
function otherLevels(loop: readonly Point[], gears: Gears): Set<string> {
  const room = new Map<number, Map<number, number>>()
  for (const gear of gears.values()) {
    const levels = room.get(gear.group) ?? new Map<number, number>()
    room.set(gear.group, levels)
    const clear = distanceToPath(gear.location, loop) - pitchRadius(gear)
    // The tightest gear speaks for its level. The value is negative where the loop comes nearer to
    // a centre than the pitch radius.
    levels.set(gear.level, Math.min(clear, levels.get(gear.level) ?? Infinity))
  }
  const chosen = new Map([...room].map(([group, levels]) => [group, nearestLevel(levels)]))
  return idsOf([...gears.values()].filter(({ group, level }) => chosen.get(group) !== level))
}

function nearestLevel(levels: ReadonlyMap<number, number>): number {
  const upwards = [...levels].filter(([level]) => level >= 0).sort(([a], [b]) => a - b)
  const below = [...levels].filter(([level]) => level < 0)
  // A level that is cut gives way to a free one, and a free one to a nearer free one: -5, 12 and
  // 30 on levels 0, 1 and 2 give level 1. If none is free, the first stays, which is the lowest
  // from 0 upwards.
  return [...upwards, ...below].reduce((best, next) =>
    next[1] > 0 && (best[1] < 0 || best[1] > next[1]) ? next : best,
  )[0]
}

/** Gears of the systems that carry the chain, on levels where they don't. */
function levelsPassed({ supportingGearIds }: Chain, gears: Gears): Set<string> {
  const carriers = supportingGearIds.flatMap((id) => gears.get(id) ?? [])
  return idsOf(
    [...gears.values()].filter(({ group, level }) => {
      const own = carriers.filter((carrier) => carrier.group === group)
      // A system without a carrier has no passed levels, so all its gears can be in the way.
      return own.length > 0 && !own.some((carrier) => carrier.level === level)
    }),
  )
}

export function isGearInside(gear: Gear, loop: readonly Point[]): boolean {
  // Eight points at the feet of the teeth must be inside, so a loop may graze the tips.
  return [0, 1, 2, 3, 4, 5, 6, 7].every((step) =>
    isInside(plus(gear.location, polar((step * Math.PI) / 4, innerRadius(gear))), loop),
  )
}

const neighboursOverlap = (ring: readonly Gear[]): boolean =>
  ring.some((gear, index) => {
    const next = ring[(index + 1) % ring.length]!
    // Gears of 10 and 20 teeth need 36 + 66 = 102 but mesh at 90, so meshing gears can't be
    // neighbours on a chain.
    return distance(gear.location, next.location) < outerRadius(gear) + outerRadius(next)
  })

function arcOver(gear: Gear, from: Point, to: Point, { direction, innerGearIds }: Course): Arc {
  const { center, radius } = circleOf(gear)
  return arc({
    center,
    radius,
    startAngle: angleTo(center, from),
    endAngle: angleTo(center, to),
    direction: (direction === 'clockwise') === innerGearIds.has(gear.id) ? 'clockwise' : 'counterclockwise',
  })
}

/** Whether parts that don't follow each other come too near. Both ends of a short arc may. */
function touchesItself(segments: readonly Segment[]): boolean {
  const { length } = segments
  const shortArc = (index: number) => {
    const segment = segments[index % length]!
    return isArc(segment) && lengthOf(segment) < 2 * chainWidth
  }
  return segments.some((one, i) =>
    segments.some((other, j) => {
      // Leaves out the segment itself, its neighbour and pairs that come up the other way round.
      // First and last are neighbours too.
      if (j < i + 2 || (i === 0 && j === length - 1)) return false
      // The two lines at a short arc are close only because the arc is short. The second half
      // finds such a pair across the end of the list: of six segments, 4 and 0 with arc 5 between
      // them.
      if ((j === i + 2 && shortArc(i + 1)) || ((j + 2) % length === i && shortArc(j + 1))) return false
      return distanceBetween(one, other) < chainWidth
    }),
  )
}
