/** Shapes as functions: how far a point is from their surface, less than 0 inside. */

export type Point = [x: number, y: number, z: number]
export type Shape = (point: Point) => number

const radians = (degrees: number) => (degrees * Math.PI) / 180

export const ball =
  ([x, y, z]: Point, radius: number): Shape =>
  (p) =>
    Math.hypot(p[0] - x, p[1] - y, p[2] - z) - radius

export function egg(middle: Point, [a, b, c]: Point, turn?: Point): Shape {
  const place = placed(middle, turn)
  return (p) => {
    const [x, y, z] = place(p)
    const reach = Math.hypot(x / a, y / b, z / c)
    const slope = Math.hypot(x / a ** 2, y / b ** 2, z / c ** 2)
    return slope < 1e-9 ? -Math.min(a, b, c) : (reach * (reach - 1)) / slope
  }
}

/** With its half length, height and depth, and round edges. */
export function box(middle: Point, [a, b, c]: Point, round: number, turn?: Point): Shape {
  const place = placed(middle, turn)
  return (p) => {
    const [x, y, z] = place(p)
    const [right, up, near] = [Math.abs(x) - a + round, Math.abs(y) - b + round, Math.abs(z) - c + round]
    const outside = Math.hypot(Math.max(right, 0), Math.max(up, 0), Math.max(near, 0))
    return outside + Math.min(Math.max(right, up, near), 0) - round
  }
}

/** From one end to the other, thicker or thinner on the way. */
export function limb(from: Point, to: Point, thick: number, thickAtEnd = thick): Shape {
  const [dx, dy, dz] = [to[0] - from[0], to[1] - from[1], to[2] - from[2]]
  const square = dx * dx + dy * dy + dz * dz
  return (p) => {
    const [x, y, z] = [p[0] - from[0], p[1] - from[1], p[2] - from[2]]
    const way = Math.min(1, Math.max(0, (x * dx + y * dy + z * dz) / square))
    return Math.hypot(x - dx * way, y - dy * way, z - dz * way) - thick - (thickAtEnd - thick) * way
  }
}

/** A smooth way through points, each with its own thickness. */
export function tube(stations: [x: number, y: number, z: number, thick: number][], steps = 6): Shape {
  const way = stations.slice(0, -1).flatMap((here, index) => {
    const before = stations[index - 1] ?? here
    const next = stations[index + 1]!
    const after = stations[index + 2] ?? next
    return Array.from({ length: steps }, (_, step) => {
      const t = step / steps
      return here.map((b, k) => {
        const [a, c, d] = [before[k]!, next[k]!, after[k]!]
        const bend = 2 * a - 5 * b + 4 * c - d
        return (2 * b + (c - a) * t + bend * t * t + (3 * b - a - 3 * c + d) * t ** 3) / 2
      })
    })
  })
  way.push(stations.at(-1)!)
  const pieces = way
    .slice(1)
    .map((to, index) => limb(way[index] as Point, to as Point, way[index]![3]!, to[3]))
  return union(...pieces)
}

/** All that lies behind a plane, seen along `normal`. */
export const behind =
  ([x, y, z]: Point, distance: number): Shape =>
  (p) =>
    p[0] * x + p[1] * y + p[2] * z - distance
export const above = (height: number) => behind([0, -1, 0], -height)
export const below = (height: number) => behind([0, 1, 0], height)

/** The smaller of two numbers, with a soft way over from one to the other. */
export function soft(a: number, b: number, softness: number): number {
  const near = Math.max(softness - Math.abs(a - b), 0) / softness
  return Math.min(a, b) - (near * near * softness) / 4
}

export const union =
  (...shapes: Shape[]): Shape =>
  (p) => {
    let least = Infinity
    for (const shape of shapes) least = Math.min(least, shape(p))
    return least
  }

/** Grown together. */
export const blend =
  (softness: number, ...shapes: Shape[]): Shape =>
  (p) =>
    shapes.slice(1).reduce((sum, shape) => soft(sum, shape(p), softness), shapes[0]!(p))

/** The first without the others. */
export const without =
  (softness: number, shape: Shape, ...holes: Shape[]): Shape =>
  (p) =>
    holes.reduce((rest, hole) => -soft(-rest, hole(p), softness), shape(p))

/** What lies in all of them. */
export const within =
  (softness: number, ...shapes: Shape[]): Shape =>
  (p) =>
    -shapes.slice(1).reduce((sum, shape) => soft(sum, -shape(p), softness), -shapes[0]!(p))

/** On the other side of the body. */
export const mirrored =
  (shape: Shape): Shape =>
  ([x, y, z]) =>
    shape([-x, y, z])
/** On both sides alike. */
export const twice =
  (shape: Shape): Shape =>
  ([x, y, z]) =>
    shape([Math.abs(x), y, z])

/** Seen from the middle of a shape that is turned about its three axes, in degrees. */
function placed([mx, my, mz]: Point, turn?: Point): (p: Point) => Point {
  if (!turn) return ([x, y, z]) => [x - mx, y - my, z - mz]
  const [a, b, c] = turn.map(radians) as Point
  const [sinA, cosA, sinB, cosB, sinC, cosC] = [a, b, c].flatMap((t) => [
    Math.sin(t),
    Math.cos(t),
  ]) as number[]
  return (p) => {
    const [x0, y0, z0] = [p[0] - mx, p[1] - my, p[2] - mz]
    const [x1, y1] = [x0 * cosC! + y0 * sinC!, y0 * cosC! - x0 * sinC!]
    const [x, z1] = [x1 * cosB! - z0 * sinB!, x1 * sinB! + z0 * cosB!]
    return [x, y1 * cosA! + z1 * sinA!, z1 * cosA! - y1 * sinA!]
  }
}
