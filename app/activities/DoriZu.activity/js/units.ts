import { groundAt, type Ground, type Heading, type MapName, type Place } from './board'
import type { Question } from './questions'

interface Type {
  strength: number
  /** Whom it can harm. */
  beats: readonly Kind[]
  enters: readonly Ground[]
}

export type Kind = 'hq' | 'soldier' | 'tank' | 'canon' | 'helo'

export const types: Record<Kind, Type> = {
  hq: { strength: 2, beats: [], enters: [] },
  soldier: { strength: 1, beats: ['hq', 'soldier', 'helo'], enters: ['grass', 'trees', 'water'] },
  tank: { strength: 2, beats: ['hq', 'soldier', 'tank'], enters: ['grass'] },
  canon: { strength: 3, beats: ['hq', 'soldier', 'tank', 'canon'], enters: ['grass'] },
  helo: {
    strength: 2,
    beats: ['hq', 'soldier', 'tank', 'canon', 'helo'],
    enters: ['grass', 'trees', 'water', 'mountain'],
  },
}

/** The child's are blue. */
export type Side = 'blue' | 'red'

export interface Unit extends Place {
  readonly kind: Kind
  readonly side: Side
  heading: Heading
  /** What is left of its strength; at 0 it is destroyed, and gone with the next turn. */
  power: number
  readonly question: Question | null
  /** Where it stood before this turn. */
  from: Place
}

/** On a tile that is taken it stands further to the right. */
export function newUnit(
  units: readonly Unit[],
  kind: Kind,
  side: Side,
  place: Place,
  question: Question | null = null,
): Unit {
  const free = { ...place }
  while (unitAt(units, free)) free.x++
  const heading = side === 'blue' ? 2 : 0
  return { kind, side, ...free, heading, power: types[kind].strength, question, from: free }
}

export const unitAt = (units: readonly Unit[], { x, y }: Place): Unit | undefined =>
  units.find((unit) => unit.x === x && unit.y === y)

export function mayEnter(kind: Kind, map: MapName, place: Place): boolean {
  const ground = groundAt(map, place)
  return !!ground && types[kind].enters.includes(ground)
}
