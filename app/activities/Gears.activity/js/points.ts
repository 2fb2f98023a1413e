/** In pixels, x to the right and y downwards. So an angle that grows turns clockwise. */
export interface Point {
  readonly x: number
  readonly y: number
}

/** What differs by less is equal. */
export const hardly = 0.000001

export const plus = (a: Point, b: Point): Point => ({ x: a.x + b.x, y: a.y + b.y })
export const minus = (a: Point, b: Point): Point => ({ x: a.x - b.x, y: a.y - b.y })
export const times = (a: Point, by: number): Point => ({ x: a.x * by, y: a.y * by })
export const cross = (a: Point, b: Point): number => a.x * b.y - a.y * b.x
export const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y)
export const polar = (angle: number, radius: number): Point => ({
  x: radius * Math.cos(angle),
  y: radius * Math.sin(angle),
})
export const angleTo = (from: Point, to: Point): number => Math.atan2(to.y - from.y, to.x - from.x)

/** What is left of `a` when it is cut into pieces of `n`; never negative. */
export const mod = (a: number, n: number): number => ((a % n) + n) % n

export const wholeTurn = 2 * Math.PI

/** The lines of a path; a closed one has another that leads back to its start. */
const edges = (path: readonly Point[], closed = true): [Point, Point][] =>
  (closed ? path : path.slice(0, -1)).map((point, index) => [point, path[(index + 1) % path.length]!])

const pathLength = (path: readonly Point[], closed = true): number =>
  edges(path, closed).reduce((sum, [a, b]) => sum + distance(a, b), 0)

/** The place that far along a path; behind its end it goes on at its start. */
function pointOnPath(path: readonly Point[], along: number): Point {
  let rest = mod(along, pathLength(path))
  for (const [a, b] of edges(path)) {
    const length = distance(a, b)
    if (rest < length) return plus(a, times(minus(b, a), rest / length))
    rest -= length
  }
  return path[0]!
}

/** Places along a path, ten pixels apart; the last may lie beyond its end. */
export function* stepsAlong(path: readonly Point[], { from = 0, closed = true } = {}) {
  const length = pathLength(path, closed)
  for (let along = from; along < length;) {
    along += 10
    yield { along, point: pointOnPath(path, along) }
  }
}

export function isInside(point: Point, polygon: readonly Point[]): boolean {
  const hits = edges(polygon).filter(
    ([a, b]) =>
      a.y > point.y !== b.y > point.y && point.x < ((a.x - b.x) * (point.y - b.y)) / (a.y - b.y) + b.x,
  )
  return hits.length % 2 === 1
}

export const distanceToPath = (point: Point, path: readonly Point[], closed = true): number =>
  Math.min(
    ...edges(path, closed).map(([start, end]) => distance(point, nearestOnLine({ start, end }, point))),
  )

/** Twice the area of a polygon, negative when it runs counterclockwise. */
export const doubleArea = (polygon: readonly Point[]): number =>
  edges(polygon).reduce((sum, [a, b]) => sum + cross(a, b), 0)

export function nearestOnLine({ start, end }: { start: Point; end: Point }, point: Point): Point {
  const way = minus(end, start)
  const length = way.x ** 2 + way.y ** 2
  if (length === 0) return start
  const part = ((point.x - start.x) * way.x + (point.y - start.y) * way.y) / length
  return plus(start, times(way, Math.min(1, Math.max(0, part))))
}
