import { dot, kinds, normal, solids, unit, type Kind, type Vector } from './solids'

/** A turn in space, as a unit quaternion. */
export interface Turn {
  x: number
  y: number
  z: number
  w: number
}

interface Side {
  value: number
  direction: Vector
}

/** Where the numbers of a solid look: those of its faces or, on a d4, of its corners. */
const sides = Object.fromEntries(kinds.map((kind) => [kind, sidesOf(kind)])) as Record<Kind, Side[]>

function sidesOf(kind: Kind): Side[] {
  const { corners, faces, cornerValues } = solids[kind]
  if (cornerValues) return corners.map((corner, i) => ({ value: cornerValues[i]!, direction: unit(corner) }))
  return faces.map((face, i) => ({ value: i + 1, direction: normal(face.map((corner) => corners[corner]!)) }))
}

/** The number on top of a die; none when it leans so much that nobody could say. */
export function readDie(kind: Kind, turn: Turn): number | null {
  const up = upIn(turn)
  const heights = sides[kind].map(({ direction }) => dot(direction, up))
  const highest = Math.max(...heights)
  return highest < 0.5 ? null : sides[kind][heights.indexOf(highest)]!.value
}

/** What is "up" for a turned die, seen from its own corners. */
export const upIn = ({ x, y, z, w }: Turn): Vector => [
  2 * (x * y + w * z),
  1 - 2 * (x * x + z * z),
  2 * (y * z - w * x),
]

/** "3 + 5 + 2 = 10"; nothing when no die shows a number. */
export const inWords = (values: number[]): string =>
  values.length > 0 ? `${values.join(' + ')} = ${values.reduce((total, value) => total + value, 0)}` : ''
