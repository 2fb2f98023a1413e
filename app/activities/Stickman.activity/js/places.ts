import { boxOf, middleOf, type Box } from './figure'
import type { Frames } from './frames'
import type { Point } from './skeleton'

/** The room that a new figure takes round its place. */
const standing: Box = { left: -70, top: -95, right: 70, bottom: 125 }
/** Round the joints, for the head and the feet. */
const air = 25
const tries = 20
/** From the middle of one figure to that of the next, side by side; they are higher than wide. */
const apart = 150
const slimness = 0.6

/** The room that a whole animation takes round one of its points. */
export function roomOf(frames: Frames, { x, y }: Point): Box {
  const { left, top, right, bottom } = boxOf(frames)!
  return { left: left - x - air, top: top - y - air, right: right - x + air, bottom: bottom - y + air }
}

/** A place on view where a figure has room, or at least as much as can be found. */
export function freePlace(
  { left, top, right, bottom }: Box,
  others: readonly Point[],
  needed = standing,
  random = Math.random,
): Point {
  const within = (from: number, to: number) => (from < to ? from + random() * (to - from) : (from + to) / 2)
  const room = (place: Point) =>
    Math.min(apart, ...others.map(({ x, y }) => Math.hypot(x - place.x, (y - place.y) * slimness)))
  let best = middleOf({ left, top, right, bottom })
  let most = -1
  for (let count = 0; count < tries && most < apart; count++) {
    const place = {
      x: within(left - needed.left, right - needed.right),
      y: within(top - needed.top, bottom - needed.bottom),
    }
    if (room(place) > most) [best, most] = [place, room(place)]
  }
  return best
}
