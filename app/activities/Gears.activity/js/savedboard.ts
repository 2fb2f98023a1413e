/*
 * Turns a board into plain records that can be stored, and checks such records while building a
 * board from them. Gears are read first, since chains and connections refer to them by id; then
 * one-sided connections are dropped, systems are found, and chains are put on. The stored groups,
 * levels, radii and chain paths are ignored on the way back.
 */
import { fields, isNumber, isRecord, isText, isWhole } from 'vorla-web/kit/checks'
import {
  emptyBoard,
  findSystems,
  innerRadius,
  outerRadius,
  pitchRadius,
  type Board,
  type Chain,
  type Connection,
  type Gear,
} from './board'
import { exchange, settle } from './placing'
import type { Point } from './points'

/** As the journal keeps it, under these names. */
export function toSaved({ gears, chains }: Board) {
  return { gears: byId(gears, savedGear), chains: byId(chains, savedChain) }
}

/** A board that is whole and could turn, or null. */
export function fromSaved(saved: unknown): Board | null {
  const { gears, chains } = fields(saved)
  if (!isRecord(gears) || !isRecord(chains)) return null
  const board = emptyBoard()
  for (const [id, stored] of Object.entries(gears)) {
    const gear = readGear(id, stored)
    if (!gear) return null
    board.gears.set(id, gear)
  }
  // Needs all gears on the board, since each connection is looked up from the other side as well.
  for (const gear of board.gears.values()) keepMutual(gear, board)
  findSystems(board)
  for (const [id, stored] of Object.entries(chains)) {
    const chain = readChain(id, stored, board)
    if (!chain) return null
    exchange(board, chain)
  }
  // Chains come from readChain without points or segments, so settle must lay them; it also
  // refuses gears without room or teeth that don't fit.
  return settle(board) ? board : null
}

const byId = <Thing, Saved>(
  things: Map<string, Thing>,
  save: (thing: Thing) => Saved,
): Record<string, Saved> => Object.fromEntries([...things].map(([id, thing]) => [id, save(thing)]))

/**
 * The spread copies the gear's fields, then a plain record takes the place of its Map. readGear
 * doesn't read the radii.
 */
const savedGear = (gear: Gear) => ({
  ...gear,
  connections: Object.fromEntries(gear.connections),
  pitchRadius: pitchRadius(gear),
  innerRadius: innerRadius(gear),
  outerRadius: outerRadius(gear),
})

const savedChain = (chain: Chain) => ({
  ...chain,
  connections: Object.fromEntries(chain.connections),
  innerGearIds: savedSet(chain.innerGearIds),
  ignoredGearIds: savedSet(chain.ignoredGearIds),
})

const savedSet = (ids: ReadonlySet<string>): Record<string, true> =>
  Object.fromEntries([...ids].map((id) => [id, true]))

const isPlace = (value: unknown): value is Point => {
  const { x, y } = fields(value)
  return isNumber(x, -1e5, 1e5) && isNumber(y, -1e5, 1e5)
}

function readGear(id: string, stored: unknown): Gear | null {
  const {
    location,
    rotation,
    numberOfTeeth,
    momentum = 0,
    hue = Math.floor(Math.random() * 360),
    connections,
  } = fields(stored)
  const fits =
    isPlace(location) &&
    isNumber(rotation, -1e5, 1e5) &&
    isWhole(numberOfTeeth, 3, 10_000) &&
    isNumber(momentum, -1e3, 1e3) &&
    isNumber(hue, 0, 360)
  if (!fits) return null
  const { x, y } = location
  const known = Object.entries(fields(connections)).filter(
    (entry): entry is [string, Connection] => entry[1] === 'meshing' || entry[1] === 'axis',
  )
  // The stored group and level are passed over; findSystems runs once the connections are mutual.
  const system = { group: 0, level: 0, connections: new Map(known) }
  return { id, location: { x, y }, rotation, numberOfTeeth, momentum, hue, ...system }
}

/** Connections to chains come back with the chains. */
function keepMutual({ id, connections }: Gear, { gears }: Board) {
  // If A names B as 'meshing' but B names A as 'axis', both entries go: A's fails the comparison,
  // and then B's finds none. Deleting the current entry doesn't disturb the loop over a Map.
  for (const [other, kind] of connections)
    if (other === id || gears.get(other)?.connections.get(id) !== kind) connections.delete(other)
}

/** Its path is found anew from the gears that carry it. */
function readChain(id: string, stored: unknown, { gears }: Board): Chain | null {
  const { direction, supportingGearIds, innerGearIds } = fields(stored)
  // exchange looks these gears up without a check, so one unknown id refuses the chain, and with
  // it the whole board.
  const isGear = (value: unknown): value is string => isText(value, 100) && gears.has(value)
  const fits =
    (direction === 'clockwise' || direction === 'counterclockwise') &&
    Array.isArray(supportingGearIds) &&
    supportingGearIds.every(isGear)
  if (!fits) return null
  return {
    id,
    group: 0,
    level: 0,
    rotation: 0,
    direction,
    supportingGearIds,
    innerGearIds: new Set(Object.keys(fields(innerGearIds))),
    connections: new Map(),
    ignoredGearIds: new Set(),
    points: [],
    segments: [],
  }
}
