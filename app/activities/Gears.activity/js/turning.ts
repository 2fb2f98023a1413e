import {
  lengthOfChain,
  pitchRadius,
  thingOf,
  type Board,
  type Chain,
  type Connection,
  type Gear,
} from './board'
import { hardly, mod, wholeTurn } from './points'

const circumference = (thing: Gear | Chain): number =>
  'segments' in thing ? lengthOfChain(thing) : wholeTurn * pitchRadius(thing)

const sense = { axis: 1, chain_inside: 1, meshing: -1, chain_outside: -1 } as const

/** How often `to` turns while `from` turns once. */
export const ratio = (from: Gear | Chain, to: Gear | Chain, kind: Connection): number =>
  kind === 'axis' ? 1 : (sense[kind] * circumference(from)) / circumference(to)

/** Things that turn each other, each with its speed while the first turns once. */
type System = Map<Gear | Chain, number>

/** The systems of a board, or null when one would jam: two ways lead to a gear, and want different speeds. */
export function systemsOf(board: Board): System[] | null {
  const reached = new Set<string>()
  const systems: System[] = []
  for (const first of board.gears.values()) {
    if (reached.has(first.id)) continue
    const system: System = new Map([[first, 1]])
    // A map may grow while it is gone through.
    for (const [thing, speed] of system) {
      reached.add(thing.id)
      for (const [id, kind] of thing.connections) {
        const next = thingOf(board, id)
        if (!next) return null
        const wanted = speed * ratio(thing, next, kind)
        const known = system.get(next)
        if (known === undefined) system.set(next, wanted)
        else if (Math.abs(wanted / known - 1) > hardly) return null
      }
    }
    systems.push(system)
  }
  return systems
}

/** The board after that many seconds. Driving gears of one system add up. */
export function turn(board: Board, seconds: number): Board {
  const next = { gears: new Map(board.gears), chains: new Map(board.chains) }
  for (const system of systemsOf(board) ?? []) {
    let drive = 0
    for (const [thing, speed] of system) if ('momentum' in thing) drive += thing.momentum / speed
    if (drive === 0) continue
    for (const [thing, speed] of system) {
      const turned = { ...thing, rotation: mod(thing.rotation + speed * drive * seconds, wholeTurn) }
      if ('segments' in turned) next.chains.set(turned.id, turned)
      else next.gears.set(turned.id, turned)
    }
  }
  return next
}
