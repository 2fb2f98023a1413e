import { middleOf, type Box } from './figure'
import type { Point } from './skeleton'

/** How far the middle of a new figure stays from the edges, so that all of it can be seen. */
const margins = { side: 70, top: 95, bottom: 125 }
const tries = 20
/** From the middle of one figure to that of the next, side by side; they are higher than wide. */
const apart = 100
const slimness = 0.6

/** A place on view where a new figure has room, or at least as much as can be found. */
export function freePlace(
  { left, top, right, bottom }: Box,
  others: readonly Point[],
  random = Math.random,
): Point {
  const within = (from: number, to: number) => (from < to ? from + random() * (to - from) : (from + to) / 2)
  const room = (place: Point) =>
    Math.min(apart, ...others.map(({ x, y }) => Math.hypot(x - place.x, (y - place.y) * slimness)))
  let best = middleOf({ left, top, right, bottom })
  let most = -1
  for (let count = 0; count < tries && most < apart; count++) {
    const place = {
      x: within(left + margins.side, right - margins.side),
      y: within(top + margins.top, bottom - margins.bottom),
    }
    if (room(place) > most) [best, most] = [place, room(place)]
  }
  return best
}
