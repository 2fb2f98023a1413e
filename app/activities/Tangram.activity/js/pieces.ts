import { exact, exactPoint, type Exact, type ExactPoint } from './exact'
import { fullSet, type Tan } from './tan'
import { fields, isList, isNumber, isWhole } from 'vorla-web/kit/checks'

/** How a set of figures holds a piece: each coordinate a + b·√2 as [a, b]. */
export interface StoredTan {
  readonly anchor: { readonly x: readonly [number, number]; readonly y: readonly [number, number] }
  readonly tanType: number
  readonly orientation: number
}

export const toStored = ({ anchor: { x, y }, tanType, orientation }: Tan): StoredTan => ({
  anchor: { x: [x.coeffInt, x.coeffSqrt], y: [y.coeffInt, y.coeffSqrt] },
  tanType,
  orientation,
})

/**
 * The seven pieces of a tangram that somebody has stored or sent, in either form and in the order in which they
 * come; null when it is something else.
 */
export function readSeven(value: unknown): Tan[] | null {
  if (!isList(value, fullSet.length)) return null
  const tans = value.flatMap((tan) => readTan(tan) ?? [])
  const types = tans.map(({ tanType }) => Math.min(tanType, 4)).sort()
  return String(types) === String(fullSet) ? tans : null
}

/** Likewise, by their type. */
export const readTans = (value: unknown): Tan[] | null =>
  readSeven(value)?.sort((a, b) => a.tanType - b.tanType) ?? null

function readTan(value: unknown): Tan | null {
  const { tanType, orientation, anchor } = fields(value)
  const point = readPoint(anchor)
  if (!point || !isWhole(tanType, 0, 5) || !isWhole(orientation, 0, 7)) return null
  return { tanType: tanType as Tan['tanType'], orientation, anchor: point }
}

export function readPoint(value: unknown): ExactPoint | null {
  const [x, y] = [readExact(fields(value).x), readExact(fields(value).y)]
  return x && y && exactPoint(x, y)
}

const farthest = 10_000

function readExact(value: unknown): Exact | null {
  const { coeffInt, coeffSqrt } = fields(value)
  const [a, b]: unknown[] = Array.isArray(value) ? value : [coeffInt, coeffSqrt]
  return isNumber(a, -farthest, farthest) && isNumber(b, -farthest, farthest) ? exact(a, b) : null
}
