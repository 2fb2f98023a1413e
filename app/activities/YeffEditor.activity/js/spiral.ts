import { colors, type Pair } from 'vorla-web/colors'

export interface Place {
  x: number
  y: number
}

export interface Spiral {
  /** How large everything is: 1 on a canvas where a disc is 45 units wide. */
  scale: number
  /** Where each pair of the colour table lies. */
  places: Place[]
}

/** Distance between two discs, from the middle of one to the middle of the next. */
const spacing = 67.5
/** From the middle of a disc to the end of its ring. */
const reach = 27.25
/** In page units: at the top right stands the button that leaves the full screen. */
const leavingButton = 58

/**
 * Lays all pairs out on a spiral round the person, like beside like: as large as they can be with every disc on
 * the canvas, and none in its corner.
 */
export function spiral(width: number, height: number, corner = leavingButton): Spiral {
  for (let scale = Math.max(width, height) / 1200; ; scale *= 0.99) {
    const free = freePlaces(width / scale, height / scale, corner / scale)
    if (free.length === inOrder.length || scale < 0.01) {
      const places: Place[] = []
      free.forEach(({ x, y }, turn) => (places[inOrder[turn]!] = { x: x * scale, y: y * scale }))
      return { scale, places }
    }
  }
}

/** Places on a canvas of this size, from the middle outwards. Those beyond an edge are passed over. */
function freePlaces(width: number, height: number, corner: number): Place[] {
  const places: Place[] = []
  const outermost = Math.hypot(width, height) / 2
  const inside = (value: number, length: number) => value >= reach && value <= length - reach
  let radius = Math.hypot(120, 22.5)
  let angle = Math.atan2(-22.5, 120)
  while (places.length < inOrder.length && radius < outermost) {
    const place = { x: width / 2 + radius * Math.cos(angle) + 15, y: height / 2 + radius * Math.sin(angle) }
    const inCorner = place.x + reach > width - corner && place.y - reach < corner
    if (inside(place.x, width) && inside(place.y, height) && !inCorner) places.push(place)
    const turn = spacing / radius
    radius += (spacing * turn) / (2 * Math.PI)
    angle += turn
  }
  return places
}

/** From 0 for two colours that are much alike to 3 for two that have nothing in common. */
export function difference({ stroke, fill }: Pair): number {
  const hues = Math.abs(hue(fill) - hue(stroke))
  const far = hues < 75 ? 0 : hues > 150 ? 1 : 2
  return far + (Math.abs(brightness(fill) - brightness(stroke)) > 48 ? 1 : 0)
}

/** The places in the colour table, group by group, as they lie on the spiral. */
export const inOrder = [...colors.keys()].sort(
  (one, other) => difference(colors[one]!) - difference(colors[other]!),
)

function channels(colour: string) {
  return [1, 3, 5].map((start) => parseInt(colour.slice(start, start + 2), 16)) as [number, number, number]
}

function brightness(colour: string): number {
  const [red, green, blue] = channels(colour)
  return 0.3 * red + 0.6 * green + 0.1 * blue
}

function hue(colour: string): number {
  const [red, green, blue] = channels(colour)
  return (Math.atan2(0.87 * (green - blue), 0.5 * (2 * red - green - blue)) * 180) / Math.PI
}
