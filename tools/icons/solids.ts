import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import {
  cross,
  difference,
  dot,
  kinds,
  middle,
  normal,
  scaled,
  solids,
  sum,
  unit,
  type Kind,
  type Vector,
} from '../../app/activities/3RIzedor.activity/js/solids'

// Draws the dice as icons, from their corners, into the activity's `icons.json`. Then `make.ts` makes the files.

/** From where somebody looks at a solid, and what is above for her. */
type View = [from: Vector, above: Vector]

const faceOf = (kind: Kind, face: number) =>
  solids[kind].faces[face]!.map((corner) => solids[kind].corners[corner]!)

// prettier-ignore
const views: Record<Kind, View> = {
  tetra: [[-0.75, -0.1, 1], [1, 1, 1]],
  cube: [[0.62, 0.6, 1], [0, 1, 0]],
  octa: [[0.3, 0.3, 1], [0, 1, 0]],
  deca: [[-1, 0, 0.5], [0, 0, 1]],
  dodeca: [middle(faceOf('dodeca', 0)), solids.dodeca.corners[4]!],
  icosa: [middle(faceOf('icosa', 0)), solids.icosa.corners[0]!],
}

/** On the grid of the icons, with room for half a line around. */
function picture(kind: Kind) {
  const [from, above] = views[kind]
  const towards = unit(from)
  const up = unit(difference(above, scaled(towards, dot(above, towards))))
  const right = cross(up, towards)
  const flat = (point: Vector) => [dot(point, right), -dot(point, up)] as const
  const places = solids[kind].corners.map(flat)
  const range = (axis: 0 | 1) => {
    const all = places.map((place) => place[axis])
    return { centre: (Math.min(...all) + Math.max(...all)) / 2, length: Math.max(...all) - Math.min(...all) }
  }
  const [across, down] = [range(0), range(1)]
  const scale = 20.4 / Math.max(across.length, down.length)
  const short = (value: number) => Number(value.toFixed(1))
  const at = (point: Vector) => {
    const [x, y] = flat(point)
    return `${short(12 + (x - across.centre) * scale)} ${short(12 + (y - down.centre) * scale)}`
  }
  return { towards, path: (points: Vector[]) => `M${points.map(at).join('L')}` }
}

/** A d10 is made of kites: the triangle at the pole and the blank one at the ring. */
function sides(kind: Kind): Vector[][] {
  const { corners, faces, blank = [] } = solids[kind]
  return faces.map((face) => {
    const rest = blank.find((other) => face.slice(0, 2).every((corner) => other.includes(corner)))
    const far = rest?.find((corner) => !face.includes(corner))
    const whole = far === undefined ? face : [face[0]!, far, face[1]!, face[2]!]
    return whole.map((corner) => corners[corner]!)
  })
}

const seen = (kind: Kind) => sides(kind).filter((side) => dot(normal(side), picture(kind).towards) > 0.01)
const solid = (kind: Kind) => [
  `area ${seen(kind)
    .map((side) => `${picture(kind).path(side)}z`)
    .join('')}`,
]

const digits = {
  1: [
    [0.36, 0.68],
    [0.52, 0.8],
    [0.52, 0.2],
  ],
  3: [
    [0.32, 0.8],
    [0.66, 0.8],
    [0.48, 0.56],
    [0.66, 0.42],
    [0.62, 0.24],
    [0.46, 0.2],
    [0.32, 0.26],
  ],
  5: [
    [0.66, 0.8],
    [0.36, 0.8],
    [0.34, 0.54],
    [0.54, 0.56],
    [0.66, 0.4],
    [0.58, 0.22],
    [0.34, 0.2],
  ],
}
/** Points of the face of the cube that carries a number: from its left lower corner to the right and up. */
function onFace(value: number, points: number[][]): string {
  const [corner, right, , left] = faceOf('cube', value - 1) as [Vector, Vector, Vector, Vector]
  const [along, upwards] = [difference(right, corner), difference(left, corner)]
  return picture('cube').path(
    points.map(([u, v]) => sum(corner, sum(scaled(along, u!), scaled(upwards, v!)))),
  )
}

/** Dots on the faces of the cube, as on the dice that everybody knows. */
const spots = {
  1: [[0.5, 0.5]],
  3: [
    [0.26, 0.26],
    [0.74, 0.74],
  ],
  5: [
    [0.26, 0.26],
    [0.5, 0.5],
    [0.74, 0.74],
  ],
}
const around = Array.from({ length: 12 }, (_, k) => (k * Math.PI) / 6)
const dots = ([1, 3, 5] as const).flatMap((value) =>
  spots[value].map(([u, v]) =>
    onFace(
      value,
      around.map((angle) => [u! + 0.07 * Math.cos(angle), v! + 0.07 * Math.sin(angle)]),
    ),
  ),
)

const edges = sides('cube').flatMap((side) => side.map((corner, i) => [corner, side[(i + 1) % 4]!]))
const drawn = {
  'activity/activity-icon': { pair: 'orange', draw: [...solid('cube'), `solid ${dots.join('z')}z`] },
  ...Object.fromEntries(kinds.map((kind) => [`icons/${kind}`, solid(kind)])),
  'icons/default_volume': solid('cube'),
  'icons/number_volume': [
    ...solid('cube'),
    `line ${onFace(1, digits[1])}${onFace(3, digits[3])}${onFace(5, digits[5])}`,
  ],
  'icons/transparent_volume': [`line ${edges.map((edge) => picture('cube').path(edge)).join('')}`],
}

const table = join(import.meta.dirname, '../../app/activities/3RIzedor.activity/icons.json')
const listed = JSON.parse(readFileSync(table, 'utf8')) as object
writeFileSync(table, JSON.stringify({ ...listed, ...drawn }, null, 2))
