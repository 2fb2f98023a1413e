import {
  axisRadius,
  connect,
  copyOf,
  disconnect,
  outerRadius,
  pitchRadius,
  thingOf,
  type Board,
  type Chain,
  type Gear,
} from './board'
import { chainWidth, crossesGear, distanceBetweenChains, holdsGear } from './chain'
import { chainFromLoop, layAgain, layWithout } from './laying'
import { angleTo, distance, hardly, minus, mod, plus, polar, times, wholeTurn, type Point } from './points'
import { ratio, systemsOf } from './turning'

/** How near a gear must come to an axle, or to the teeth of another gear, to be drawn to it. */
const snapping = 12
/** A gear carries another on its axle only if it has that many teeth more. */
const stackedDifference = 4

/** The board with a gear in another place, or null where it can't lie. */
export function moveGear(board: Board, id: string, location: Point): Board | null {
  const next = copyOf(board)
  return put(next, next.gears.get(id)!, location) ? next : null
}

export function addGear(board: Board, { id, location, numberOfTeeth, hue }: NewGear): Board | null {
  const next = copyOf(board)
  const group = Math.max(-1, ...[...next.gears.values()].map((gear) => gear.group)) + 1
  const own = { rotation: 0, momentum: 0, group, level: 0, connections: new Map() }
  const gear: Gear = { id, location, numberOfTeeth, hue, ...own }
  next.gears.set(id, gear)
  for (const chain of [...next.chains.values()]) {
    if (!holdsGear(chain, gear)) continue
    next.chains.set(chain.id, { ...chain, innerGearIds: new Set([...chain.innerGearIds, id]) })
  }
  return put(next, gear, location) ? next : null
}

export type NewGear = Pick<Gear, 'id' | 'location' | 'numberOfTeeth' | 'hue'>

/** A chain that can't lie without the gear goes with it. */
export function removeGear(board: Board, id: string): Board {
  const next = copyOf(board)
  disconnect(next, next.gears.get(id)!)
  next.gears.delete(id)
  for (const chain of [...next.chains.values()]) {
    const laid = layWithout(chain, id, next.gears)
    if (laid) exchange(next, laid)
    const now = next.chains.get(chain.id)!
    if (!laid || crossesAnother(next, now) || !systemsOf(next)) takeAway(next, now)
  }
  return next
}

/** The board with a chain around the gears in a loop, or null when it can't lie there. */
export function addChain(board: Board, id: string, loop: readonly Point[]): Board | null {
  const next = copyOf(board)
  const chain = chainFromLoop(id, loop, next.gears)
  if (!chain) return null
  exchange(next, chain)
  return isSound(next) ? next : null
}

export function removeChain(board: Board, id: string): Board {
  const next = copyOf(board)
  takeAway(next, next.chains.get(id)!)
  return next
}

function put(board: Board, gear: Gear, location: Point): boolean {
  disconnect(board, gear)
  gear.location = location
  const others = [...board.gears.values()].filter((other) => other !== gear)
  const axle = nearestAxle(gear, others)
  const [near, second] = others
    .map((other) => ({ other, gap: gapBetween(gear, other) }))
    .sort((a, b) => a.gap - b.gap)
    .filter(({ gap }) => gap < snapping)
    .map(({ other }) => other)

  if (
    axle &&
    distance(axle.location, location) < snapping &&
    axle.numberOfTeeth > gear.numberOfTeeth + stackedDifference
  ) {
    connect(board, gear, axle, 'axis')
    gear.location = axle.location
    gear.rotation = axle.rotation
    meshWithNeighbours(board, gear)
  } else if (near && second) meshWithTwo(board, gear, near, second)
  else if (near) meshWithOne(board, gear, near)

  return settle(board)
}

/** Lays all chains anew. False when one can't lie there, or the board would jam. */
export function settle(board: Board): boolean {
  for (const chain of [...board.chains.values()]) {
    const laid = layAgain(chain, board.gears)
    if (!laid) return false
    exchange(board, laid)
  }
  return isSound(board)
}

/** How far the teeth of two gears are from just meshing. */
const gapBetween = (a: Gear, b: Gear): number =>
  Math.abs(distance(a.location, b.location) - pitchRadius(a) - pitchRadius(b))

/** Of several gears on one axle, the smallest. */
const nearestAxle = (gear: Gear, others: readonly Gear[]): Gear | undefined =>
  others
    .map((other) => ({ other, away: distance(gear.location, other.location) }))
    .sort((a, b) =>
      Math.abs(a.away - b.away) < hardly ? a.other.numberOfTeeth - b.other.numberOfTeeth : a.away - b.away,
    )
    .map(({ other }) => other)[0]

function meshWithOne(board: Board, gear: Gear, other: Gear) {
  const reach = pitchRadius(gear) + pitchRadius(other)
  gear.location = plus(other.location, polar(angleTo(other.location, gear.location), reach))
  gear.rotation += misalignment(gear, other)
  connect(board, gear, other, 'meshing')
}

function meshWithTwo(board: Board, gear: Gear, near: Gear, second: Gear) {
  const reach = pitchRadius(near) + pitchRadius(gear)
  const secondReach = pitchRadius(second) + pitchRadius(gear)
  const apart = distance(near.location, second.location)
  if (reach + secondReach < apart || apart < hardly) return meshWithOne(board, gear, near)
  // Where two circles around the others cross.
  const along = (reach ** 2 - secondReach ** 2 + apart ** 2) / (2 * apart)
  const aside = Math.sqrt(reach ** 2 - along ** 2)
  const way = times(minus(second.location, near.location), 1 / apart)
  const foot = plus(near.location, times(way, along))
  const places = [aside, -aside].map((far) => plus(foot, { x: far * way.y, y: -far * way.x }))
  const [a, b] = places as [Point, Point]
  gear.location = distance(a, gear.location) <= distance(b, gear.location) ? a : b
  meshWithNeighbours(board, gear)
}

/** Here the neighbours turn until the teeth fit, with all that hangs on them. */
function meshWithNeighbours(board: Board, gear: Gear) {
  const turned = new Set<string>([gear.id])
  const neighbours = [...board.gears.values()].filter(
    (other) =>
      other !== gear &&
      gapBetween(gear, other) < hardly &&
      !(other.group === gear.group && other.level !== gear.level),
  )
  for (const neighbour of neighbours) {
    connect(board, gear, neighbour, 'meshing')
    turnAlong(board, neighbour, misalignment(neighbour, gear), turned)
  }
}

function turnAlong(board: Board, thing: Gear | Chain, angle: number, turned: Set<string>) {
  thing.rotation = mod(thing.rotation + angle, wholeTurn)
  turned.add(thing.id)
  for (const [id, kind] of thing.connections) {
    const next = thingOf(board, id)
    if (next && !turned.has(id)) turnAlong(board, next, angle * ratio(thing, next, kind), turned)
  }
}

/** How far `gear` must turn so that its teeth fit between those of `other`. */
function misalignment(gear: Gear, other: Gear): number {
  const towards = angleTo(gear.location, other.location)
  const tooth = (of: Gear) => wholeTurn / of.numberOfTeeth
  const phase = (of: Gear, angle: number) => mod(angle - of.rotation, wholeTurn) / tooth(of)
  return (mod(phase(gear, towards) + phase(other, towards + Math.PI), 1) - 0.25) * tooth(gear)
}

/** Puts a chain on the board in place of the one with its id. */
export function exchange(board: Board, chain: Chain) {
  const old = board.chains.get(chain.id)
  if (old) disconnect(board, old)
  const fresh = { ...chain, connections: new Map() }
  board.chains.set(chain.id, fresh)
  for (const id of chain.supportingGearIds)
    connect(board, fresh, board.gears.get(id)!, chain.innerGearIds.has(id) ? 'chain_inside' : 'chain_outside')
}

function takeAway(board: Board, chain: Chain) {
  disconnect(board, chain)
  board.chains.delete(chain.id)
}

const crossesAnother = ({ chains }: Board, chain: Chain): boolean =>
  [...chains.values()].some((other) => other.id !== chain.id && areCrossed(chain, other))

const areCrossed = (a: Chain, b: Chain): boolean =>
  (a.group !== b.group || a.level === b.level) && distanceBetweenChains(a, b) < chainWidth

/** Whether everything has its place, and could turn. */
function isSound(board: Board): boolean {
  const gears = [...board.gears.values()]
  const chains = [...board.chains.values()]
  return (
    gears.every((gear, index) => gears.slice(index + 1).every((other) => haveRoom(gear, other))) &&
    chains.every((chain) => !crossesGear(chain, board.gears) && !crossesAnother(board, chain)) &&
    gears.every((gear) =>
      [...gear.connections].every(
        ([id, kind]) => kind !== 'meshing' || Math.abs(misalignment(gear, board.gears.get(id)!)) < hardly,
      ),
    ) &&
    systemsOf(board) !== null
  )
}

function haveRoom(a: Gear, b: Gear): boolean {
  const apart = distance(a.location, b.location)
  const related = a.group === b.group
  if (apart < hardly) return related && a.level !== b.level
  if (related && a.level === b.level && !a.connections.has(b.id))
    return apart >= outerRadius(a) + outerRadius(b)
  return apart >= Math.max(outerRadius(a), outerRadius(b)) + axisRadius
}
