import { cross, minusSpot, pointAt, sameSpot, spotOf, type ExactPoint, type Spot } from './exact'
import { boundsOf, figureOf, middle, room, sameSilhouette, type Figure } from './figure'
import {
  cornersOf,
  middleOf,
  shifted,
  spotsOf,
  withCornerOn,
  withMiddleAt,
  type Tan,
  type TanType,
} from './tan'

/** A piece on the table. Places there are those of the figure, which lies with its middle at (30, 30). */
export interface Piece extends Tan {
  /** It lies exactly against the silhouette, or against a piece that does. */
  readonly laid: boolean
}

/** What the table shows, in units. */
export interface Area {
  readonly left: number
  readonly top: number
  readonly width: number
  readonly height: number
}

/** The figure lies on the left, and on a narrow screen above; the pieces wait in the rest. */
export type Format = 'wide' | 'tall'

const length = 116
const breadth = 66

export const areas: Readonly<Record<Format, Area>> = {
  wide: { left: middle.x - length / 3, top: middle.y - breadth / 2, width: length, height: breadth },
  tall: { left: middle.x - breadth / 2, top: middle.y - length / 3, width: breadth, height: length },
}

/** In the editor the figure has all the room. */
export const workshop: Area = { left: -5, top: -5, width: room + 10, height: room + 10 }

/** How a full set waits beside the figure: turns on the wide table and on the tall one, and the middle of each. */
const waiting: readonly [type: TanType, wide: number, tall: number, x: number, y: number][] = [
  [0, 1, 7, 94, 58],
  [0, 7, 1, 109, 16],
  [1, 0, 0, 77, 36],
  [2, 3, 5, 110, 39],
  [2, 5, 3, 94, 37],
  [3, 7, 7, 84, 21],
  [5, 0, 2, 81, 7],
]

export function atRest(format: Format): Piece[] {
  const { left, top } = areas[format]
  return waiting.map(([tanType, wide, tall, x, y]) => {
    const orientation = format === 'wide' ? wide : tall
    const [right, down] = format === 'wide' ? [x, y] : [y, x]
    const tan = { tanType, orientation, anchor: pointAt({ x: 0, y: 0 }) }
    return loose(withMiddleAt(tan, { x: left + right, y: top + down }))
  })
}

/**
 * Where pieces lie after the table has changed its format: what is laid stays on the figure, what waits goes on
 * waiting, and everything else is below the figure instead of beside it, or back.
 */
export function refitted(pieces: readonly Piece[], from: Format, to: Format): readonly Piece[] {
  if (from === to) return pieces
  const [before, after] = [atRest(from), atRest(to)]
  return pieces.map((piece, index) => {
    if (piece.laid) return piece
    const { x, y } = middleOf(piece)
    if (sameSpot({ x, y }, middleOf(before[index]!))) return after[index]!
    const [area, next] = [areas[from], areas[to]]
    return carried(piece, { x: next.left + y - area.top, y: next.top + x - area.left }, next)
  })
}

export const loose = (tan: Tan): Piece => ({ ...tan, laid: false })

/** In the hand, with its middle somewhere. */
export const carried = (piece: Piece, middle: Spot, area: Area): Piece =>
  onTable(withMiddleAt(piece, middle), area)

/** The table has a rim: what is carried or turned there slides along it, so no piece is ever cut off. */
export function onTable(tan: Tan, area: Area): Piece {
  const { left, top, width, height } = boundsOf(spotsOf(tan))
  const back = (start: number, size: number, room: number) =>
    Math.max(0, -start) - Math.max(0, start + size - room)
  return loose(
    shifted(tan, {
      x: back(left - area.left, width, area.width),
      y: back(top - area.top, height, area.height),
    }),
  )
}

/** The piece under a finger: `order` says which lie on top, and small pieces can be pressed beside them too. */
export function pieceAt(
  pieces: readonly Tan[],
  order: readonly number[],
  spot: Spot,
  beside: number,
): number {
  const distances = order.map((index) => ({ index, distance: distanceTo(spotsOf(pieces[index]!), spot) }))
  const nearest = distances.reverse().sort((a, b) => a.distance - b.distance)[0]
  return nearest && nearest.distance <= beside ? nearest.index : -1
}

/** 0 inside. */
function distanceTo(corners: readonly Spot[], spot: Spot): number {
  const sides = corners.map((from, index) => ({ from, to: corners[(index + 1) % corners.length]! }))
  const turns = sides.map(({ from, to }) => Math.sign(cross(minusSpot(to, from), minusSpot(spot, from))))
  if (!turns.includes(-1) || !turns.includes(1)) return 0
  return Math.min(
    ...sides.map(({ from, to }) => {
      const [way, rest] = [minusSpot(to, from), minusSpot(spot, from)]
      const part = (way.x * rest.x + way.y * rest.y) / (way.x ** 2 + way.y ** 2)
      const along = Math.min(1, Math.max(0, part))
      return Math.hypot(rest.x - along * way.x, rest.y - along * way.y)
    }),
  )
}

/** A piece snaps if a corner of it is as near as this to another, in both directions. */
export const usualReach = 1.5

/**
 * Puts a piece down. It clicks into the place of the figure that it covers; else onto a corner of another piece,
 * or of a place: always by the shortest way. Beside a loose piece it is loose too.
 */
export function putDown(
  pieces: readonly Piece[],
  index: number,
  places: readonly Tan[] = [],
  reach = usualReach,
): Piece[] {
  const piece = pieces[index]!
  const others = pieces.filter((other) => other !== piece)
  const taken = placesTaken(others, places)
  const place = places.find((place, index) => isIn(piece, place, reach) && !taken.includes(index))
  const snapped = place
    ? snap(piece, cornersAt([place]), reach)
    : (snap(
        piece,
        others.flatMap((other) => cornersAt([other], other.laid)),
        reach,
      ) ?? snap(piece, cornersAt(places), reach))
  return pieces.map((other) => (other === piece ? (snapped ?? loose(piece)) : other))
}

interface Corner {
  point: ExactPoint
  laid: boolean
}

const cornersAt = (tans: readonly Tan[], laid = true): Corner[] =>
  tans.flatMap(cornersOf).map((point) => ({ point, laid }))

function snap(piece: Piece, corners: readonly Corner[], reach: number): Piece | null {
  const ways = spotsOf(piece).flatMap((spot, corner) =>
    corners.map(({ point, laid }) => {
      const { x, y } = minusSpot(spotOf(point), spot)
      return { corner, point, laid, distance: Math.max(Math.abs(x), Math.abs(y)) }
    }),
  )
  const [nearest] = ways.sort((a, b) => a.distance - b.distance)
  if (!nearest || nearest.distance > reach) return null
  return { ...withCornerOn(piece, nearest.corner, nearest.point), laid: nearest.laid }
}

const isIn = (tan: Tan, place: Tan, reach: number): boolean =>
  tan.tanType === place.tanType &&
  spotsOf(tan).every((spot) =>
    spotsOf(place).some(({ x, y }) => Math.max(Math.abs(x - spot.x), Math.abs(y - spot.y)) <= reach),
  )

/** For each piece the place of the figure that it has taken, or -1. Each place takes one piece. */
export function placesTaken(pieces: readonly Piece[], places: readonly Tan[]): number[] {
  const taken: number[] = []
  for (const piece of pieces)
    taken.push(
      piece.laid
        ? places.findIndex((place, index) => isIn(piece, place, 0.01) && !taken.includes(index))
        : -1,
    )
  return taken
}

/** The same silhouette in the same place, in whatever way it is made of the pieces. */
export function isSolved(pieces: readonly Piece[], figure: Figure): boolean {
  const laid = pieces.every((piece) => piece.laid) && figureOf(pieces)
  return !!laid && sameSilhouette(laid, figure)
}

/** Each piece in a place of its kind: how the figure was meant. */
export function solution(pieces: readonly Piece[], { tans }: Figure): Piece[] {
  const rest = [...tans]
  return pieces.map(({ tanType }) => {
    const place = rest.findIndex((place) => Math.min(4, place.tanType) === Math.min(4, tanType))
    return { ...rest.splice(place, 1)[0]!, laid: true }
  })
}
