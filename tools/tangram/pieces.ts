/** x = a + b·√2 and y = c + d·√2, as [a, b, c, d]: the corners of all figures are such numbers. */
export type Exact = readonly [number, number, number, number]
export type Place = readonly [x: number, y: number]

/** A piece as the figures store it: type, eighth of a turn, and where its first corner lies. */
export interface Tan {
  type: number
  turn: number
  anchor: Exact
}

export interface Shape {
  type: number
  turn: number
  /** Its place in `kinds`. */
  kind: number
  area: number
  /** From the anchor, which is the first. */
  corners: readonly Exact[]
  outline: readonly Place[]
  /** Middles of its edges, from the anchor. */
  middles: readonly Exact[]
}

export const wholeArea = 576
/** How many of each there are; the parallelogram is of type 4, or mirrored of type 5. */
export const kinds = [
  { types: [0], count: 2, area: 144 },
  { types: [1], count: 1, area: 72 },
  { types: [2], count: 2, area: 36 },
  { types: [3], count: 1, area: 72 },
  { types: [4, 5], count: 1, area: 72 },
]

// prettier-ignore
const unturned: Exact[][] = [
  [[0, 12, 0, 0], [0, 0, 0, 12]],
  [[12, 0, 0, 0], [0, 0, 12, 0]],
  [[0, 6, 0, 0], [0, 0, 0, 6]],
  [[0, 6, 0, 0], [0, 6, 0, 6], [0, 0, 0, 6]],
  [[12, 0, 0, 0], [18, 0, 6, 0], [6, 0, 6, 0]],
  [[12, 0, 0, 0], [18, 0, -6, 0], [6, 0, -6, 0]],
]
/** After so many turns a piece covers the same again. */
const turns = [8, 8, 8, 2, 4, 4]

export const plus = (p: Exact, q: Exact): Exact => [p[0] + q[0], p[1] + q[1], p[2] + q[2], p[3] + q[3]]
export const minus = (p: Exact, q: Exact): Exact => [p[0] - q[0], p[1] - q[1], p[2] - q[2], p[3] - q[3]]
export const placeOf = (p: Exact): Place => [p[0] + p[1] * Math.SQRT2, p[2] + p[3] * Math.SQRT2]

/** An eighth of a turn: (x - y) / √2 and (x + y) / √2. */
const turned = ([a, b, c, d]: Exact): Exact => [b - d, (a - c) / 2, b + d, (a + c) / 2]
const middle = (p: Exact, q: Exact): Exact => plus(p, q).map((n) => n / 2) as unknown as Exact

export const shapes: Shape[] = unturned.flatMap((start, type) => {
  let offsets = start
  return Array.from({ length: turns[type]! }, (_, turn) => {
    const corners: Exact[] = [[0, 0, 0, 0], ...offsets]
    offsets = offsets.map(turned)
    const kind = kinds.findIndex(({ types }) => types.includes(type))
    return {
      type,
      turn,
      kind,
      area: kinds[kind]!.area,
      corners,
      outline: corners.map(placeOf),
      middles: corners.map((corner, i) => middle(corner, corners[(i + 1) % corners.length]!)),
    }
  })
})

const shapeOf = (tan: Tan) => shapes.find(({ type, turn }) => type === tan.type && turn === tan.turn)!

export const cornersOf = (tan: Tan): Exact[] => shapeOf(tan).corners.map((corner) => plus(tan.anchor, corner))
export const outlineOf = (tan: Tan): Place[] => cornersOf(tan).map(placeOf)

export function within(polygon: readonly Place[], x: number, y: number): boolean {
  let inside = false
  for (let i = 0, j = polygon.length - 1; i < polygon.length; j = i++) {
    const [ax, ay] = polygon[i]!
    const [bx, by] = polygon[j]!
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) inside = !inside
  }
  return inside
}

export function boundsOf(polygon: readonly Place[]) {
  const [xs, ys] = [polygon.map(([x]) => x), polygon.map(([, y]) => y)]
  return { left: Math.min(...xs), right: Math.max(...xs), top: Math.min(...ys), bottom: Math.max(...ys) }
}

/** Whether two convex polygons share more than an edge. */
export function overlap(one: readonly Place[], other: readonly Place[]): boolean {
  return !parted(one, other) && !parted(other, one)
}

/** Whether an edge of the first has the whole second outside. */
function parted(one: readonly Place[], other: readonly Place[]): boolean {
  const n = one.length
  const [a, b, c] = one as [Place, Place, Place]
  const side = (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0]) > 0 ? 1 : -1
  for (let i = 0; i < n; i++) {
    const p = one[i]!
    const q = one[(i + 1) % n]!
    const dx = (q[0] - p[0]) * side
    const dy = (q[1] - p[1]) * side
    let outside = true
    for (let j = 0; j < other.length && outside; j++) {
      const r = other[j]!
      if (dx * (r[1] - p[1]) - dy * (r[0] - p[0]) > 1e-5) outside = false
    }
    if (outside) return true
  }
  return false
}
