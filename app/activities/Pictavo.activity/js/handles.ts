import type { Point } from './balloon'
import type { Size } from './comic'

/** Side of a handle that a finger finds. */
const side = 48

/** Where the four handles of something lie: at its corners, but on the surface and apart from each other. */
export function cornersAround({ x, y, width, height }: Point & Size, surface: Size) {
  const [left, right] = ends(x, width, 2 * side, surface.width)
  const [top, bottom] = ends(y, height, side, surface.height)
  return {
    topLeft: { x: left, y: top },
    topRight: { x: right, y: top },
    bottomLeft: { x: left, y: bottom },
    bottomRight: { x: right, y: bottom },
  }
}

/** The nearest place where a handle can be taken. */
export const inReach = ({ x, y }: Point, surface: Size): Point => ({
  x: Math.max(side / 2, Math.min(x, surface.width - side / 2)),
  y: Math.max(side / 2, Math.min(y, surface.height - side / 2)),
})

/** Both ends of something with this middle, at least so far apart. */
function ends(middle: number, half: number, least: number, length: number): [number, number] {
  const reach = Math.max(half, least / 2)
  const last = length - side / 2
  const from = Math.max(side / 2, Math.min(middle - reach, last - least))
  return [from, Math.max(from + least, Math.min(middle + reach, last))]
}
