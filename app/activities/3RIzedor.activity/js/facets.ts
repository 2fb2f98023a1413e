import { chamfered } from './chamfer'
import { scaled, solids, unit, type Kind, type Vector } from './solids'

export type Spot = readonly [u: number, v: number]

/** A flat side of a drawn die: its corners in space, and the same corners on the tile that is printed on it. */
export interface Facet {
  points: Vector[]
  /** The tile for 1 is 0, and so on; the one after the last number is blank. */
  tile: number
  spots: Spot[]
}

interface Cut {
  radius: number
  /** What a face keeps when its edges are cut off. */
  share?: number
  /** Where the corners of a cut face stand on its tile: around a circle. */
  start?: number
  margin?: number
}

const cuts: Record<Kind, Cut> = {
  tetra: { radius: 1.7 },
  cube: { radius: Math.sqrt(3) },
  octa: { radius: 1.6 },
  deca: { radius: 1.5, share: 0.945, start: 1.2 * Math.PI, margin: 0 },
  dodeca: { radius: 1.5, share: 0.968, start: -Math.PI / 8, margin: 0.2 },
  icosa: { radius: 1.5 },
}

const square: Spot[] = [
  [0, 0],
  [1, 0],
  [1, 1],
  [0, 1],
]
const triangle: Spot[] = [
  [0.5, 1],
  [0.067, 0.25],
  [0.933, 0.25],
]

export function facetsOf(kind: Kind): Facet[] {
  const { corners, faces, blank = [] } = solids[kind]
  const { radius, share, start = 0, margin = 0 } = cuts[kind]
  const directions = corners.map(unit)
  if (!share) {
    return faces.map((face, tile) => ({
      points: face.map((corner) => scaled(directions[corner]!, radius)),
      tile,
      spots: face.length === 4 ? square : triangle,
    }))
  }
  return chamfered(directions, [...faces, ...blank], share).map(({ face, points }) => ({
    points: points.map((point) => scaled(point, radius)),
    tile: face >= 0 && face < faces.length ? face : faces.length,
    spots: points.map((_, j) => onCircle(start + (2 * Math.PI * j) / points.length, margin)),
  }))
}

function onCircle(angle: number, margin: number): Spot {
  const place = (from: number) => (from / (1 + margin) + 1) / 2
  return [place(Math.cos(angle)), place(Math.sin(angle))]
}
