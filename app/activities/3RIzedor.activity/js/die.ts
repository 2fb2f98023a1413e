import type { Turn } from './reading'
import type { Kind, Vector } from './solids'

/** Numbers on its sides, only its edges, or all in one colour. */
export type Look = 'plain' | 'numbers' | 'wires'

export interface Die {
  readonly id: string
  readonly kind: Kind
  readonly look: Look
  readonly colour: string
  /** Colour of the numbers. */
  readonly ink: string
  /** How it turns in every throw, in radians a second. */
  readonly spin: Vector
}

export interface Pose {
  position: { x: number; y: number; z: number }
  turn: Turn
}

export function anySpin(chance = Math.random): Vector {
  const some = () => 0.1 + 2.9 * chance()
  return [some(), some(), some()]
}

/** All turns are equally likely. A die that always started the same way would show the same again and again. */
export function anyTurn(chance = Math.random): Turn {
  const [part, a, b] = [chance(), 2 * Math.PI * chance(), 2 * Math.PI * chance()]
  const [one, other] = [Math.sqrt(1 - part), Math.sqrt(part)]
  return { x: one * Math.sin(a), y: one * Math.cos(a), z: other * Math.sin(b), w: other * Math.cos(b) }
}
