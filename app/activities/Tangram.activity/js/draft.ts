import { exact, exactPoint, plus, type Exact, type ExactPoint } from './exact'
import { boundsOf, centred, figureOf, room, type Figure } from './figure'
import { loose, putDown, type Piece } from './table'
import type { Tan, TanType } from './tan'

/** A figure that a teacher is making. */
export interface Draft {
  /** Null until it is stored for the first time. */
  readonly id: string | null
  readonly name: string
  readonly category: string
  readonly pieces: readonly Piece[]
}

const apart: readonly [type: TanType, turns: number, x: number, y: number][] = [
  [0, 7, 45, 15],
  [0, 7, 45, 45],
  [1, 0, 0, 45],
  [2, 5, 30, 5],
  [2, 1, 30, 50],
  [3, 7, 0, 30],
  [5, 0, 0, 10],
]

export const allApart = (): Piece[] =>
  apart.map(([tanType, orientation, x, y]) =>
    loose({ tanType, orientation, anchor: exactPoint(exact(x, 1), exact(y, 1)) }),
  )

/** A piece lies on whole units, or exactly on the corner of another one: so figures stay exact. */
export function putDownWhole(pieces: readonly Piece[], index: number, reach: number): Piece[] {
  const put = putDown(pieces, index, [], reach)
  const snapped = put[index]!.anchor !== pieces[index]!.anchor
  return snapped ? put : put.map((piece, place) => (place === index ? moved(piece, toWhole(piece)) : piece))
}

/** Onto whole units; all pieces move alike, so that nothing tears. */
export const laidOut = ({ tans }: Figure): Piece[] => tans.map((tan) => loose(moved(tan, toWhole(tans[0]!))))

/** Null when the pieces overlap, don't hang together, or need more room than there is. */
export function figureIn(pieces: readonly Piece[]): Figure | null {
  const figure = figureOf(pieces)
  if (!figure) return null
  const { width, height } = boundsOf(figure.outline[0]!)
  return Math.max(width, height) < room - 1e-6 ? centred(figure) : null
}

const moved = <T extends Tan>(tan: T, way: ExactPoint): T => ({ ...tan, anchor: plus(tan.anchor, way) })

function toWhole({ anchor }: Tan): ExactPoint {
  const rest = ({ coeffInt, coeffSqrt }: Exact) =>
    exact(Math.round(coeffInt) - coeffInt, Math.round(coeffSqrt) - coeffSqrt)
  return exactPoint(rest(anchor.x), rest(anchor.y))
}
