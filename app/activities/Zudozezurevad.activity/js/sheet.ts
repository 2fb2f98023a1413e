import { geoPath, type GeoPermissibleObjects, type GeoProjection } from 'd3-geo'
import type { Surface } from 'vorla-web/kit/surface'
import type { Direction } from './heaven'

export interface Lettering {
  colour: string
  size: number
  bold?: boolean
  /** So far from its place: to the right or, where no room is left, on another side. Without it in the middle. */
  beside?: number
  /** Where it is crowded, it stands a line further out rather than not at all. */
  needed?: boolean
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

    /** No word will stand there. */
    keepFree(direction: Direction, radius: number) {
      const [x, y] = pointAt(direction) ?? [-1000, -1000]
      const reach = radius * scale
      taken.push({ left: x - reach, right: x + reach, top: y - reach, bottom: y + reach })
    },

    /** Only where no other word stands already, so what matters most comes first. */
    write(word: string, direction: Direction, { colour, size, bold, beside, needed }: Lettering) {
      const point = pointAt(direction)
      if (!point) return
      const high = Math.max(12, size * scale)
      context.font = `${bold ? 'bold ' : ''}${high}px ${font}`
      context.textBaseline = 'middle'
      const wide = context.measureText(word).width
      const distance = beside && beside * scale
      const places = placesFor(point, wide, high, distance)
      if (distance && needed) places.push(...placesFor(point, wide, high, distance + high))
      const boxes = places.map(([x, y]): Box => {
        const left = between(4, x - wide / 2, width - wide - 4)
        const top = between(4, y - high / 2, height - high - 4)
        return { left: left - 3, right: left + wide + 3, top, bottom: top + high }
      })
      const box = boxes.find((box) => !taken.some((other) => overlap(box, other)))
      if (!box) return
      taken.push(box)
      context.fillStyle = colour
      context.fillText(word, box.left + 3, box.top + high / 2)
    },
  }
}

const between = (least: number, value: number, most: number) => Math.max(least, Math.min(most, value))

/** Where the middle of a word may stand, the best place first. */
function placesFor(
  [x, y]: [number, number],
  wide: number,
  high: number,
  distance?: number,
): [number, number][] {
  if (distance === undefined) return [[x, y]]
  const [aside, over] = [distance + wide / 2, distance + high / 2]
  return [
    [x + aside, y],
    [x - aside, y],
    [x, y - over],
    [x, y + over],
    [x + aside, y - high],
    [x + aside, y + high],
    [x - aside, y - high],
    [x - aside, y + high],
  ]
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
