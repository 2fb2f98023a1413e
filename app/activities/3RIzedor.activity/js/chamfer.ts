import { cross, difference, dot, middle, scaled, sum, unit, type Vector } from './solids'

/** A flat piece of a surface, and the place of its face in the list; -1 where an edge or a corner was cut. */
export interface Piece {
  face: number
  points: Vector[]
}

/** Cuts off all edges and corners: each face shrinks to `share`, and new pieces close the gaps. */
export function chamfered(corners: Vector[], faces: number[][], share: number): Piece[] {
  const inside = faces.map((face) => {
    const centre = middle(face.map((corner) => corners[corner]!))
    const shrunk = (corner: number) => sum(centre, scaled(difference(corners[corner]!, centre), share))
    return new Map(face.map((corner) => [corner, shrunk(corner)]))
  })
  const pieces = inside.map((points, face): Piece => ({ face, points: [...points.values()] }))
  const close = (points: Vector[]) => pieces.push({ face: -1, points })

  faces.forEach((face, i) =>
    face.forEach((from, k) => {
      const to = face[(k + 1) % face.length]!
      // The neighbour goes along the same edge the other way.
      const j = faces.findIndex(
        (other) => other[(other.indexOf(to) + 1) % other.length] === from && other.includes(to),
      )
      if (i < j)
        close([inside[i]!.get(from)!, inside[j]!.get(from)!, inside[j]!.get(to)!, inside[i]!.get(to)!])
    }),
  )
  corners.forEach((corner, index) => {
    const around = inside.map((points) => points.get(index)).filter((point) => !!point)
    close(againstTheClock(around, unit(corner)))
  })
  return pieces
}

/** Sorted as somebody sees them who looks against `outward`. */
function againstTheClock(points: Vector[], outward: Vector): Vector[] {
  const right = unit(difference(points[0]!, scaled(outward, dot(points[0]!, outward))))
  const above = cross(outward, right)
  const angle = (point: Vector) => Math.atan2(dot(point, above), dot(point, right))
  return points
    .map((point) => ({ point, at: angle(point) }))
    .sort((a, b) => a.at - b.at)
    .map(({ point }) => point)
}
