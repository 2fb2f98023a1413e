import Matter from 'matter-js'
import type { Point, Shape } from './shape'

/** So thick is a line when it becomes a stick. */
const halfWidth = 5

/** The shape that a child means with a stroke: what a rubber band around it would enclose. */
export function shapeFromStroke(stroke: readonly Point[]): { shape: Shape; place: Point } | null {
  if (stroke.length < 10) return null
  const around = spaced(stroke).flatMap(({ x, y }) =>
    [-halfWidth, halfWidth].flatMap((right) =>
      [-halfWidth, halfWidth].map((down) => ({ x: x + right, y: y + down }) as Matter.Vertex),
    ),
  )
  const band = Matter.Vertices.hull(around)
  const place = Matter.Vertices.centre(band)
  const vertices = band.map(({ x, y }) => ({ x: x - place.x, y: y - place.y }))
  return { shape: { type: 'convex-polygon', vertices }, place: { x: place.x, y: place.y } }
}

/** A band with hundreds of corners would only be slow. */
function spaced(stroke: readonly Point[]): Point[] {
  const kept = stroke.slice(0, 1)
  for (const point of stroke) {
    const last = kept.at(-1)!
    if (Math.hypot(point.x - last.x, point.y - last.y) > 8) kept.push(point)
  }
  return kept
}
