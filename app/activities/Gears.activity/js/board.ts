import { distance, type Point } from './points'
import { lengthOf, type Direction, type Segment } from './segments'

/** How two things turn each other; both of them know it under the other's id. */
export type Connection = 'meshing' | 'axis' | 'chain_inside' | 'chain_outside'

interface Turning {
  readonly id: string
  /** The system of connected things that it belongs to. */
  group: number
  /** How high it lies in a stack of gears. */
  level: number
  connections: Map<string, Connection>
  rotation: number
}

export interface Gear extends Turning {
  location: Point
  readonly numberOfTeeth: number
  /** How fast it drives the others, in radians a second; 0: it drives nothing. */
  momentum: number
  readonly hue: number
}

export interface Chain extends Turning {
  readonly direction: Direction
  /** For each gear that carries it, where it leaves that gear and where it comes to the next. */
  readonly points: readonly Point[]
  /** Lines and arcs in turn. */
  readonly segments: readonly Segment[]
  /** In the order in which it runs over them. */
  readonly supportingGearIds: readonly string[]
  readonly innerGearIds: ReadonlySet<string>
  /** They lie on other levels, so it passes over or below them. */
  readonly ignoredGearIds: ReadonlySet<string>
}

export interface Board {
  readonly gears: Map<string, Gear>
  readonly chains: Map<string, Chain>
}

export const emptyBoard = (): Board => ({ gears: new Map(), chains: new Map() })

/** In pixels of the pitch circle for each tooth. */
const module = 6
export const axisRadius = 1.5 * module

/** Where gears touch. */
export const pitchRadius = ({ numberOfTeeth }: Gear): number => (module * numberOfTeeth) / 2
/** Between the teeth. */
export const innerRadius = (gear: Gear): number => pitchRadius(gear) - 1.25 * module
/** At the tips of the teeth. */
export const outerRadius = (gear: Gear): number => pitchRadius(gear) + module

export const teethAcross = (diameter: number): number => Math.floor(diameter / module)
export const circleOf = (gear: Gear) => ({ center: gear.location, radius: pitchRadius(gear) })

export const lengthOfChain = ({ segments }: Chain): number =>
  segments.reduce((sum, segment) => sum + lengthOf(segment), 0)

/** Changes are tried on a copy: a board that comes out wrong is thrown away. */
export const copyOf = ({ gears, chains }: Board): Board => ({ gears: copies(gears), chains: copies(chains) })

const copies = <Thing extends Turning>(things: Map<string, Thing>): Map<string, Thing> =>
  new Map([...things].map(([id, thing]) => [id, { ...thing, connections: new Map(thing.connections) }]))

export const thingOf = ({ gears, chains }: Board, id: string): Gear | Chain | undefined =>
  gears.get(id) ?? chains.get(id)

export function connect(board: Board, a: Gear | Chain, b: Gear | Chain, kind: Connection): void {
  a.connections.set(b.id, kind)
  b.connections.set(a.id, kind)
  findSystems(board)
}

export function disconnect(board: Board, thing: Gear | Chain): void {
  for (const id of thing.connections.keys()) thingOf(board, id)?.connections.delete(thing.id)
  thing.connections.clear()
  findSystems(board)
}

/** Numbers the systems of connected things, and the levels in them. */
export function findSystems(board: Board) {
  const reached = new Set<string>()
  let group = 0
  const reach = (thing: Gear | Chain, level: number) => {
    reached.add(thing.id)
    Object.assign(thing, { group, level })
    for (const [id, kind] of thing.connections) {
      const next = thingOf(board, id)
      if (next && !reached.has(id)) reach(next, kind === 'axis' ? level + stepTo(thing, next) : level)
    }
  }
  for (const gear of board.gears.values()) {
    if (reached.has(gear.id)) continue
    reach(gear, 0)
    group++
  }
}

/** On an axle, the smaller gear lies higher. */
const stepTo = (from: Gear | Chain, to: Gear | Chain): number =>
  'numberOfTeeth' in from && 'numberOfTeeth' in to && to.numberOfTeeth < from.numberOfTeeth ? 1 : -1

/** Whether no other gear lies on it. */
const isOnTop = ({ gears }: Board, gear: Gear): boolean =>
  ![...gear.connections].some(([id, kind]) => kind === 'axis' && (gears.get(id)?.level ?? 0) > gear.level)

export const gearsOnTop = (board: Board): Gear[] =>
  [...board.gears.values()].filter((gear) => isOnTop(board, gear))

/** The gear that a child sees there. */
export function gearAt(gears: Iterable<Gear>, point: Point): Gear | undefined {
  return [...gears]
    .filter((gear) => distance(point, gear.location) < outerRadius(gear))
    .sort((a, b) => a.numberOfTeeth - b.numberOfTeeth)[0]
}

/** The board in layers, from the lowest: what lies higher hides what lies below. */
export function layersOf({ gears, chains }: Board): { gears: Gear[]; chains: Chain[] }[] {
  const height = ({ group, level }: Turning) => 1000 * group + level
  const heights = [...new Set([...gears.values()].map(height))].sort((a, b) => a - b)
  return heights.map((at) => ({
    gears: [...gears.values()].filter((gear) => height(gear) === at),
    chains: [...chains.values()].filter((chain) => height(chain) === at),
  }))
}
