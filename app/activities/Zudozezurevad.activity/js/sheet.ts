import { geoPath, type GeoPermissibleObjects, type GeoProjection } from 'd3-geo'
import type { Surface } from 'vorla-web/kit/surface'
import type { Direction } from './heaven'

export interface Lettering {
  colour: string
  size: number
  bold?: boolean
  /** So far to the right of its place; without it the word stands in the middle of it. */
  beside?: number
}

interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** A sheet that the round sky is laid flat on. What is drawn has its place by where one has to look for it. */
export function skySheet({ context, width, height }: Surface, projection: GeoProjection) {
  const scale = Math.min(1.3, Math.max(0.75, Math.min(width, height) / 700))
  const path = geoPath(projection, context)
  const pointAt = pointsOn(projection)
  const taken: Box[] = []
  const font = getComputedStyle(document.body).fontFamily

  return {
    fill(shape: GeoPermissibleObjects, colour: string) {
      context.beginPath()
      path(shape)
      context.fillStyle = colour
      context.fill()
    },

    lines(coordinates: Direction[][], colour: string) {
      context.beginPath()
      path({ type: 'MultiLineString', coordinates })
      context.strokeStyle = colour
      context.lineWidth = 1.2 * scale
      context.stroke()
    },

    dot(direction: Direction, radius: number, colour: string) {
      const point = pointAt(direction)
      if (!point) return
      context.beginPath()
      context.arc(...point, radius * scale, 0, 2 * Math.PI)
      context.fillStyle = colour
      context.fill()
    },

    /** Only where no other word stands already, so what matters most comes first. */
    write(word: string, direction: Direction, { colour, size, bold, beside }: Lettering) {
      const point = pointAt(direction)
      if (!point) return
      const [x, y] = point
      const high = Math.max(12, size * scale)
      context.font = `${bold ? 'bold ' : ''}${high}px ${font}`
      context.textBaseline = 'middle'
      const wide = context.measureText(word).width
      const start = beside === undefined ? x - wide / 2 : x + beside * scale
      const left = Math.max(4, Math.min(width - wide - 4, start))
      const middle = Math.max(high / 2 + 4, Math.min(height - high / 2 - 4, y))
      const box = {
        left: left - 3,
        right: left + wide + 3,
        top: middle - high / 2,
        bottom: middle + high / 2,
      }
      if (taken.some((other) => overlap(box, other))) return
      taken.push(box)
      context.fillStyle = colour
      context.fillText(word, left, middle)
    },
  }
}

const overlap = (one: Box, other: Box) =>
  one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom

/** Places on the sheet; none for what lies outside it, which the projection itself doesn't say. */
function pointsOn(projection: GeoProjection): (direction: Direction) => [number, number] | null {
  let seen: [number, number][] = []
  const nothing = () => {}
  const eye = projection.stream({
    point: (x, y) => seen.push([x, y]),
    lineStart: nothing,
    lineEnd: nothing,
    polygonStart: nothing,
    polygonEnd: nothing,
  })
  return (direction) => {
    seen = []
    eye.point(...direction)
    return seen[0] ?? null
  }
}
