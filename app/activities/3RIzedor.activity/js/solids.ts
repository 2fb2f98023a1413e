export type Vector = readonly [x: number, y: number, z: number]

/** The names are stored in journals and sent to other children. */
export const kinds = ['tetra', 'cube', 'octa', 'deca', 'dodeca', 'icosa'] as const
export type Kind = (typeof kinds)[number]

export interface Solid {
  corners: Vector[]
  /** Corners of the faces that carry 1, 2, 3…, against the clock when seen from outside. */
  faces: number[][]
  /** Faces that never carry a number. */
  blank?: number[][]
  /** Numbers of the corners, where those are read in place of the faces. */
  cornerValues?: number[]
  /** What the solid falls on, where it is cut in another way than it is drawn. */
  hull?: number[][]
}

const golden = (1 + Math.sqrt(5)) / 2
const [p, q] = [golden, 1 / golden]

/** The ten corners around a d10 go up and down a little: its faces are kites. */
const ring = Array.from({ length: 10 }, (_, k): Vector => {
  const angle = (k * Math.PI) / 5
  return [Math.cos(angle), Math.sin(angle), k % 2 ? 0.105 : -0.105]
})
const next = (k: number) => (k + 1) % 10

// prettier-ignore
export const solids: Record<Kind, Solid> = {
  tetra: {
    corners: [[1, 1, 1], [-1, -1, 1], [-1, 1, -1], [1, -1, -1]],
    faces: [[2, 1, 0], [0, 3, 2], [1, 3, 0], [2, 3, 1]],
    cornerValues: [1, 3, 2, 4],
  },
  cube: {
    corners: [
      [-1, -1, -1], [1, -1, -1], [1, 1, -1], [-1, 1, -1],
      [-1, -1, 1], [1, -1, 1], [1, 1, 1], [-1, 1, 1],
    ],
    faces: [[5, 1, 2, 6], [0, 4, 7, 3], [7, 6, 2, 3], [0, 1, 5, 4], [4, 5, 6, 7], [1, 0, 3, 2]],
  },
  octa: {
    corners: [[1, 0, 0], [-1, 0, 0], [0, 1, 0], [0, -1, 0], [0, 0, 1], [0, 0, -1]],
    faces: [[0, 2, 4], [0, 4, 3], [0, 3, 5], [0, 5, 2], [1, 2, 5], [1, 5, 3], [1, 3, 4], [1, 4, 2]],
  },
  deca: {
    corners: [...ring, [0, 0, -1], [0, 0, 1]],
    faces: [
      [4, 2, 10], [1, 3, 11], [0, 8, 10], [7, 9, 11], [8, 6, 10],
      [9, 1, 11], [2, 0, 10], [3, 5, 11], [6, 4, 10], [5, 7, 11],
    ],
    blank: [
      [1, 0, 2], [1, 2, 3], [3, 2, 4], [3, 4, 5], [5, 4, 6],
      [5, 6, 7], [7, 6, 8], [7, 8, 9], [9, 8, 0], [9, 0, 1],
    ],
    hull: ring.flatMap((_, k) => [[11, k, next(k)], [10, next(k), k]]),
  },
  dodeca: {
    corners: [
      [0, q, p], [0, q, -p], [0, -q, p], [0, -q, -p], [p, 0, q], [p, 0, -q], [-p, 0, q], [-p, 0, -q],
      [q, p, 0], [q, -p, 0], [-q, p, 0], [-q, -p, 0],
      [1, 1, 1], [1, 1, -1], [1, -1, 1], [1, -1, -1], [-1, 1, 1], [-1, 1, -1], [-1, -1, 1], [-1, -1, -1],
    ],
    faces: [
      [2, 14, 4, 12, 0], [15, 9, 11, 19, 3], [16, 10, 17, 7, 6], [6, 7, 19, 11, 18],
      [6, 18, 2, 0, 16], [18, 11, 9, 14, 2], [1, 17, 10, 8, 13], [1, 13, 5, 15, 3],
      [13, 8, 12, 4, 5], [5, 4, 14, 9, 15], [0, 12, 8, 10, 16], [3, 19, 7, 17, 1],
    ],
  },
  icosa: {
    corners: [
      [-1, p, 0], [1, p, 0], [-1, -p, 0], [1, -p, 0], [0, -1, p], [0, 1, p],
      [0, -1, -p], [0, 1, -p], [p, 0, -1], [p, 0, 1], [-p, 0, -1], [-p, 0, 1],
    ],
    faces: [
      [0, 11, 5], [0, 5, 1], [0, 1, 7], [0, 7, 10], [0, 10, 11],
      [1, 5, 9], [5, 11, 4], [11, 10, 2], [10, 7, 6], [7, 1, 8],
      [3, 9, 4], [3, 4, 2], [3, 2, 6], [3, 6, 8], [3, 8, 9],
      [4, 9, 5], [2, 4, 11], [6, 2, 10], [8, 6, 7], [9, 8, 1],
    ],
  },
}

export const scaled = ([x, y, z]: Vector, by: number): Vector => [x * by, y * by, z * by]
export const sum = (a: Vector, b: Vector): Vector => [a[0] + b[0], a[1] + b[1], a[2] + b[2]]
export const difference = (a: Vector, b: Vector): Vector => sum(a, scaled(b, -1))
export const dot = (a: Vector, b: Vector) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2]
export const cross = ([a, b, c]: Vector, [d, e, f]: Vector): Vector => [
  b * f - c * e,
  c * d - a * f,
  a * e - b * d,
]
export const unit = (vector: Vector): Vector => scaled(vector, 1 / Math.hypot(...vector))
export const middle = (points: Vector[]): Vector => scaled(points.reduce(sum), 1 / points.length)

/** Where a flat face looks. */
export const normal = ([a, b, c]: Vector[]): Vector => unit(cross(difference(b!, a!), difference(c!, a!)))
