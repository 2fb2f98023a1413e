import { exact, exactPoint, plus, sameSpot, spotOf, valueOf, type Exact, type Spot } from './exact'
import { outlineOf, sameOutline, type Outline } from './outline'
import { cornersOf, onlyTan, spotsOf, type Tan } from './tan'

/** Seven pieces that make one silhouette. */
export interface Figure {
  /** By their type, as figures are stored. */
  readonly tans: readonly Tan[]
  readonly outline: Outline
}

/** Every figure lies with its middle here, and is smaller than `room` in both directions. */
export const middle: Spot = { x: 30, y: 30 }
export const room = 60

/** Null when the pieces overlap, or don't hang together. */
export function figureOf(tans: readonly Tan[]): Figure | null {
  const outline = outlineOf(tans)
  return outline && { tans: tans.map(onlyTan).sort((a, b) => a.tanType - b.tanType), outline }
}

/** Moved to the middle, with exact coordinates still. */
export function centred({ tans, outline }: Figure): Figure {
  const corners = tans.flatMap(cornersOf)
  const way = exactPoint(toMiddle(corners.map(({ x }) => x)), toMiddle(corners.map(({ y }) => y)))
  const { x, y } = spotOf(way)
  return {
    tans: tans.map((tan) => ({ ...tan, anchor: plus(tan.anchor, way) })),
    outline: outline.map((walk) => walk.map((spot) => ({ x: spot.x + x, y: spot.y + y }))),
  }
}

function toMiddle(numbers: Exact[]): Exact {
  const sorted = numbers.sort((a, b) => valueOf(a) - valueOf(b))
  const [least, most] = [sorted[0]!, sorted.at(-1)!]
  return exact(middle.x - (least.coeffInt + most.coeffInt) / 2, -(least.coeffSqrt + most.coeffSqrt) / 2)
}

export function boundsOf(spots: readonly Spot[]) {
  const [xs, ys] = [spots.map(({ x }) => x), spots.map(({ y }) => y)]
  const [left, top] = [Math.min(...xs), Math.min(...ys)]
  return { left, top, width: Math.max(...xs) - left, height: Math.max(...ys) - top }
}

/** A figure with few corners is hard (1): it shows little of the pieces in it. */
export const difficultyOf = ({ outline }: Figure): 0 | 1 => (outline[0]!.length <= 11 ? 1 : 0)

/** The more pieces meet in their corners, the more a figure looks like one thing. */
export function meetings(tans: readonly Tan[]): number {
  const spots = tans.flatMap(spotsOf)
  const places = spots.filter((spot, index) => spots.findIndex((other) => sameSpot(spot, other)) === index)
  const factorial = (count: number): number => (count < 2 ? 1 : count * factorial(count - 1))
  return places
    .map((place) => spots.filter((spot) => sameSpot(spot, place)).length)
    .reduce((sum, count) => sum + (count > 1 ? factorial(count - 1) : 0), 0)
}

/** For the "d" of an SVG path with the fill rule "evenodd". */
export const pathOf = (outline: Outline): string =>
  outline.map((walk) => `M${walk.map(({ x, y }) => `${short(x)} ${short(y)}`).join('L')}Z`).join('')
const short = (length: number) => Number(length.toFixed(3))

export const sameSilhouette = (a: Figure, b: Figure): boolean => sameOutline(a.outline, b.outline)
