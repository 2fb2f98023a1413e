/** In pixels, y downwards. */
export interface Point {
  readonly x: number
  readonly y: number
}

/**
 * The `type` decides which sizes there are. A shape is kept unturned; its angle is stored beside
 * it, in radians.
 */
export type Shape =
  | { readonly type: 'circle'; readonly radius: number }
  | { readonly type: 'rectangle'; readonly width: number; readonly height: number }
  /** Around its middle. */
  | { readonly type: 'convex-polygon'; readonly vertices: readonly Point[] }

/**
 * Written as "#" and six hex digits: another notation would be saved, but not recognised when it
 * is read again.
 */
export interface Colours {
  readonly fill: string
  readonly stroke: string
}

const colours: Colours[] = [
  { fill: '#268bd2', stroke: '#0d394f' },
  { fill: '#c93b3b', stroke: '#561414' },
  { fill: '#e25e36', stroke: '#79231b' },
  { fill: '#6c71c4', stroke: '#393f6a' },
  { fill: '#58c73c', stroke: '#30641c' },
  { fill: '#cac34c', stroke: '#736a2c' },
]

export const anyColours = (): Colours => colours[below(colours.length)]!

/** What the shape tools make: the shape of a short press, its angle, and how large it becomes when pulled. */
const made = {
  // However little it is pulled, it doesn't become smaller than 40.
  circle: () => ({ shape: circle(40), angle: 0, sized: (size: number) => circle(Math.max(40, size)) }),
  // A short press gives a side from 50 to 119, different each time.
  box: () => ({
    shape: square(50 + below(70)),
    angle: 0,
    // Pulling starts from 50, not from the random side: a size of 60 makes a square of 60, even if
    // the press made one of 110.
    sized: (size: number) => square(Math.max(50, size)),
  }),
  triangle: () => madePolygon(3),
  // Five to nine corners.
  polygon: () => madePolygon(5 + below(5)),
}

export type ShapeTool = keyof typeof made
export const makeShape = (tool: ShapeTool) => made[tool]()

/**
 * Whole numbers from 0 to count - 1, so that the result can serve as an index.
 */
const below = (count: number): number => Math.floor(Math.random() * count)
const circle = (radius: number): Shape => ({ type: 'circle', radius })
const square = (side: number): Shape => ({ type: 'rectangle', width: side, height: side })
const polygon = (corners: number, radius: number): Shape => ({
  type: 'convex-polygon',
  vertices: Array.from({ length: corners }, (_, index) => {
    // The first corner lies to the right of the middle. A triangle of radius 30 has its corners
    // near (30, 0), (-15, 26) and (-15, -26).
    const angle = (index / corners) * 2 * Math.PI
    return { x: radius * Math.cos(angle), y: radius * Math.sin(angle) }
  }),
})
const madePolygon = (corners: number) => ({
  shape: polygon(corners, 30),
  angle: below(7),
  sized: (size: number) => polygon(corners, Math.max(30, size)),
})

/** From its middle to its farthest point. */
export function reachOf(shape: Shape): number {
  if (shape.type === 'circle') return shape.radius
  // Half the diagonal: 25 for 30 by 40.
  if (shape.type === 'rectangle') return Math.hypot(shape.width, shape.height) / 2
  return Math.max(...shape.vertices.map(({ x, y }) => Math.hypot(x, y)))
}

/** How far it reaches from its middle to each side when it is turned by an angle. */
export function sidesOf(shape: Shape, angle: number): Record<'left' | 'right' | 'up' | 'down', number> {
  if (shape.type === 'circle') {
    const { radius } = shape
    return { left: radius, right: radius, up: radius, down: radius }
  }
  // Turns each corner around the middle and takes the outermost. A square of 100 reaches 50 to
  // each side when it lies flat, but about 71 when turned by an eighth.
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const corners = shape.type === 'rectangle' ? cornersOf(shape) : shape.vertices
  const across = corners.map(({ x, y }) => x * cos - y * sin)
  const along = corners.map(({ x, y }) => x * sin + y * cos)
  // The least values are negative for a shape around its middle; the minus makes distances of
  // them.
  return {
    left: -Math.min(...across),
    right: Math.max(...across),
    up: -Math.min(...along),
    down: Math.max(...along),
  }
}

const cornersOf = ({ width, height }: { width: number; height: number }): Point[] =>
  [-width / 2, width / 2].flatMap((x) => [-height / 2, height / 2].map((y) => ({ x, y })))

/** Small shapes are light and swim; water itself has 0.0011. */
export function densityOf(shape: Shape): number {
  const size =
    shape.type === 'circle'
      ? shape.radius
      : shape.type === 'rectangle'
        ? Math.max(shape.width, shape.height)
        : Math.hypot(shape.vertices[0]!.x, shape.vertices[0]!.y)
  // The step from 0.0009 to 0.0012 passes that of water: circles sink from a radius of 60, other
  // shapes from a size of 70. A ball of 40 rises, a box of 119 sinks.
  if (size < 50) return 0.0008
  if (size < (shape.type === 'circle' ? 60 : 70)) return 0.0009
  if (size <= 80) return 0.0012
  return size < 100 ? 0.0018 : 0.0025
}
