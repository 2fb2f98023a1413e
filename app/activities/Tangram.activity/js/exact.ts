/**
 * The number a + b·√2. Every corner of every figure has such coordinates, and pieces that are moved from corner
 * to corner keep them for ever: nothing drifts. Journals and messages hold them in this form.
 */
export interface Exact {
  readonly coeffInt: number
  readonly coeffSqrt: number
}

export interface ExactPoint {
  readonly x: Exact
  readonly y: Exact
}

/** The same place as plain numbers. */
export interface Spot {
  readonly x: number
  readonly y: number
}

export const exact = (coeffInt: number, coeffSqrt = 0): Exact => ({ coeffInt, coeffSqrt })
export const exactPoint = (x: Exact, y: Exact): ExactPoint => ({ x, y })

const sum = (a: Exact, b: Exact, sign = 1): Exact =>
  exact(a.coeffInt + sign * b.coeffInt, a.coeffSqrt + sign * b.coeffSqrt)
/** Divided by √2. */
const shortened = ({ coeffInt, coeffSqrt }: Exact) => exact(coeffSqrt, coeffInt / 2)

export const plus = (a: ExactPoint, b: ExactPoint): ExactPoint => exactPoint(sum(a.x, b.x), sum(a.y, b.y))
export const minus = (a: ExactPoint, b: ExactPoint): ExactPoint =>
  exactPoint(sum(a.x, b.x, -1), sum(a.y, b.y, -1))

/** Turned by 45° about the origin, clockwise as seen on the screen. */
export const turnedOnce = ({ x, y }: ExactPoint): ExactPoint =>
  exactPoint(shortened(sum(x, y, -1)), shortened(sum(x, y)))

export const valueOf = ({ coeffInt, coeffSqrt }: Exact): number => coeffInt + coeffSqrt * Math.SQRT2
export const spotOf = ({ x, y }: ExactPoint): Spot => ({ x: valueOf(x), y: valueOf(y) })
/** Any place on the table, where a hand has left a piece. */
export const pointAt = ({ x, y }: Spot): ExactPoint => exactPoint(exact(x), exact(y))

/**
 * Different corners of a figure lie at least a thousandth apart, and what rounding does to them is far smaller:
 * so plain numbers tell them apart.
 */
const hardlyAnything = 1e-6

const same = (a: number, b: number): boolean => Math.abs(a - b) < hardlyAnything
export const sameSpot = (a: Spot, b: Spot): boolean => same(a.x, b.x) && same(a.y, b.y)
export const compareSpots = (a: Spot, b: Spot): number =>
  same(a.x, b.x) ? (same(a.y, b.y) ? 0 : a.y - b.y) : a.x - b.x
export const minusSpot = (a: Spot, b: Spot): Spot => ({ x: a.x - b.x, y: a.y - b.y })
/** Above 0 where `b` points clockwise of `a`, as seen on the screen. */
export const cross = (a: Spot, b: Spot): number => a.x * b.y - a.y * b.x
