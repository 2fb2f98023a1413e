import { boundsOf, cornersOf, kinds, minus, outlineOf, overlap, placeOf, shapes, within } from './pieces'
import type { Exact, Place, Tan } from './pieces'

// Lays the seven pieces into an outline that they fill exactly.

/**
 * Corners on squared paper, like "0,0 4,0 4,3". The side of a square is that of the square piece, and the
 * outline covers 8 of them; or half a diagonal of that piece, and it covers 16.
 */
export type Outline = string

/** Null when they can't fill it. */
export function fill(outline: Outline): Tan[] | null {
  const drawn = outline.split(' ').map((pair) => pair.split(',').map(Number) as [number, number])
  const squares = areaOf(drawn)
  if (squares !== 8 && squares !== 16) throw new Error(`It covers ${squares} squares: ${outline}`)
  const border = drawn.map(([x, y]): Exact => (squares === 8 ? [0, 6 * x, 0, 6 * y] : [6 * x, 0, 6 * y, 0]))
  const polygon = border.map(placeOf)

  const left = kinds.map(({ count }) => count)
  const tans: Tan[] = []
  const laid: Place[][] = []
  const isFree = (x: number, y: number) => within(polygon, x, y) && !laid.some((piece) => within(piece, x, y))

  /** The corner furthest left, then highest, beside which something is free: one of the pieces must lie there. */
  const nextCorner = () =>
    [...border, ...tans.flatMap(cornersOf)]
      .map((corner) => ({ corner, place: placeOf(corner) }))
      .sort(({ place: [ax, ay] }, { place: [bx, by] }) => (Math.abs(ax - bx) > 1e-6 ? ax - bx : ay - by))
      .find(({ place: [x, y] }) => around.some(([dx, dy]) => isFree(x + dx, y + dy)))!.corner

  const lay = (): boolean => {
    if (tans.length === 7) return true
    const corner = nextCorner()
    for (const { type, turn, kind, corners } of shapes) {
      if (left[kind] === 0) continue
      for (const own of corners) {
        const tan: Tan = { type, turn, anchor: minus(corner, own) }
        const piece = outlineOf(tan)
        if (!samplesOf(piece).every(([x, y]) => within(polygon, x, y))) continue
        if (laid.some((other) => overlap(piece, other))) continue
        tans.push(tan)
        laid.push(piece)
        left[kind]!--
        if (lay()) return true
        left[kind]!++
        laid.pop()
        tans.pop()
      }
    }
    return false
  }
  return lay() ? tans : null
}

/** A little away from a corner, in all eight directions between those of the edges. */
const around = Array.from({ length: 8 }, (_, k): Place => {
  const angle = ((k + 0.5) * Math.PI) / 4
  return [0.05 * Math.cos(angle), 0.05 * Math.sin(angle)]
})

/** Points inside a piece, so close together that no bay of an outline lies between them. */
function samplesOf(piece: readonly Place[]): Place[] {
  const { left, right, top, bottom } = boundsOf(piece)
  const points: Place[] = []
  for (let x = left + 0.51; x < right; x++)
    for (let y = top + 0.53; y < bottom; y++) if (within(piece, x, y)) points.push([x, y])
  return points
}

function areaOf(polygon: readonly Place[]): number {
  const twice = polygon.reduce((sum, [x, y], place) => {
    const [nextX, nextY] = polygon[(place + 1) % polygon.length]!
    return sum + x * nextY - y * nextX
  }, 0)
  return Math.abs(twice) / 2
}
