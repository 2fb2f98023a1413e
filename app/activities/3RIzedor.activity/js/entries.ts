import { fields, isColour, isList, isNumber, isText } from 'vorla-web/kit/checks'
import type { BoardName } from './boards'
import type { Die, Look, Pose } from './die'
import { kinds, type Kind, type Vector } from './solids'

/** Room enough for every throw; what is more would pile up to the ceiling. */
export const mostDice = 100

/** A die as the journal keeps it; for other children its id stands at the end. */
export type Entry = [
  kind: Kind,
  position: Pose['position'],
  turn: Pose['turn'],
  colour: string,
  ink: string,
  numbers: boolean,
  wires: boolean,
  ...spin: Vector,
]

export type Saved = [board: BoardName | null, ...dice: Entry[]]

export const toEntry = (die: Die, { position, turn }: Pose): Entry => [
  die.kind,
  position,
  turn,
  die.colour,
  die.ink,
  die.look === 'numbers',
  die.look === 'wires',
  ...die.spin,
]

export interface PlacedDie {
  die: Die
  pose: Pose
}

/** The dice in a list of entries that make sense; those without an id get a new one. */
export function fromEntries(value: unknown, newId: () => string): PlacedDie[] {
  const entries = Array.isArray(value) ? value.slice(0, mostDice) : []
  return entries.flatMap((entry) => {
    if (!isList(entry, 20)) return []
    const [kind, position, turn, colour, ink, numbers, wires, x, y, z, id] = entry
    const spin = [x, y, z]
    const pose = readPose(position, turn)
    if (!isKind(kind) || !pose || !isColour(colour) || !isColour(ink) || !isSpin(spin)) return []
    const die = { id: isId(id) ? id : newId(), kind, look: lookOf(numbers, wires), colour, ink, spin }
    return [{ die, pose }]
  })
}

/** A turn has the length 1, but for what was lost in writing it down. */
export function readPose(position: unknown, turn: unknown): Pose | null {
  const { x, y, z } = fields(position)
  const { x: a, y: b, z: c, w: d } = fields(turn)
  if (!isPlace(x) || !isPlace(y) || !isPlace(z)) return null
  if (!isPart(a) || !isPart(b) || !isPart(c) || !isPart(d)) return null
  const length = Math.hypot(a, b, c, d)
  if (Math.abs(length - 1) > 0.01) return null
  return { position: { x, y, z }, turn: { x: a, y: b, z: c, w: d } }
}

export const lookOf = (numbers: unknown, wires: unknown): Look =>
  numbers === true ? 'numbers' : wires === true ? 'wires' : 'plain'

export const isKind = (value: unknown): value is Kind => kinds.includes(value as Kind)
export const isId = (value: unknown): value is string => isText(value, 100) && value !== ''
/** Inside the box, or hardly outside. */
export const isPlace = (value: unknown): value is number => isNumber(value, -16, 16)
const isPart = (value: unknown): value is number => isNumber(value, -1.01, 1.01)
export const isSpin = (value: unknown): value is Vector =>
  isList(value, 3, (part): part is number => isNumber(part, -50, 50)) && value.length === 3
