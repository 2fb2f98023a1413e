import { exact, exactPoint, minus, plus, spotOf, turnedOnce, type ExactPoint, type Spot } from './exact'

/** Big, medium and small triangle, square, parallelogram, and the parallelogram turned over. */
export type TanType = 0 | 1 | 2 | 3 | 4 | 5

/** One of the seven pieces, and where it lies. */
export interface Tan {
  readonly tanType: TanType
  /** Its first corner: the right angle of a triangle. */
  readonly anchor: ExactPoint
  /** Clockwise turns of 45°, 0 to 7. */
  readonly orientation: number
}

/** Without what else the table or a message knows about it. */
export const onlyTan = ({ tanType, anchor, orientation }: Tan): Tan => ({ tanType, anchor, orientation })

/** All seven in their order; in place of the parallelogram there may be the one turned over. */
export const fullSet: readonly TanType[] = [0, 0, 1, 2, 2, 3, 4]
const isParallelogram = (type: TanType): boolean => type > 3
const isSquare = (type: TanType) => type === 3

const whole = (x: number, y: number) => exactPoint(exact(x), exact(y))
const roots = (x: number, y: number) => exactPoint(exact(0, x), exact(0, y))

/** From the anchor to each corner, before any turn. Stored figures rely on them. */
const offsets: Readonly<Record<TanType, readonly ExactPoint[]>> = {
  0: [whole(0, 0), roots(12, 0), roots(0, 12)],
  1: [whole(0, 0), whole(12, 0), whole(0, 12)],
  2: [whole(0, 0), roots(6, 0), roots(0, 6)],
  3: [whole(0, 0), roots(6, 0), roots(6, 6), roots(0, 6)],
  4: [whole(0, 0), whole(12, 0), whole(18, 6), whole(6, 6)],
  5: [whole(0, 0), whole(12, 0), whole(18, -6), whole(6, -6)],
}

interface Shape {
  corners: readonly ExactPoint[]
  centre: Spot
}

const centreOf = (spots: readonly Spot[]): Spot => ({
  x: spots.reduce((sum, { x }) => sum + x, 0) / spots.length,
  y: spots.reduce((sum, { y }) => sum + y, 0) / spots.length,
})

const shapes = Object.values(offsets).map((corners) => {
  const turns: Shape[] = []
  for (let turn = 0; turn < 8; turn++) {
    turns.push({ corners, centre: centreOf(corners.map(spotOf)) })
    corners = corners.map(turnedOnce)
  }
  return turns
})

const shapeOf = ({ tanType, orientation }: Pick<Tan, 'tanType' | 'orientation'>) =>
  shapes[tanType]![orientation]!

export const cornersOf = (tan: Tan): ExactPoint[] =>
  shapeOf(tan).corners.map((offset) => plus(tan.anchor, offset))
export const spotsOf = (tan: Tan): Spot[] => cornersOf(tan).map(spotOf)

/** Where it is held and turned: always inside the piece. */
export function middleOf(tan: Tan): Spot {
  const [{ x, y }, { centre }] = [spotOf(tan.anchor), shapeOf(tan)]
  return { x: x + centre.x, y: y + centre.y }
}

/** The piece with one of its corners on a point. */
export const withCornerOn = (
  tan: Pick<Tan, 'tanType' | 'orientation'>,
  corner: number,
  point: ExactPoint,
): Tan => ({ ...tan, anchor: minus(point, shapeOf(tan).corners[corner]!) })

export const shifted = (tan: Tan, { x, y }: Spot): Tan => ({
  ...tan,
  anchor: plus(tan.anchor, whole(x, y)),
})

/** With its middle somewhere. */
export function withMiddleAt(tan: Tan, middle: Spot): Tan {
  const { x, y } = middleOf(tan)
  return shifted(tan, { x: middle.x - x, y: middle.y - y })
}

/**
 * Turned by 45° about its middle. After half a turn the parallelogram looks as before, so it turns over instead:
 * eight turns show all its sides.
 */
export function turned(tan: Tan): Tan {
  const { tanType, orientation } = tan
  const over = isParallelogram(tanType) && orientation === 3
  const next: Tan = over
    ? { ...tan, tanType: tanType === 4 ? 5 : 4, orientation: 0 }
    : { ...tan, orientation: (orientation + 1) % 8 }
  return withMiddleAt(next, middleOf(tan))
}

/** After how many turns a piece looks as before. */
export const turnsToItself = (type: TanType): number => (isSquare(type) ? 2 : isParallelogram(type) ? 4 : 8)
