import type { Place } from './board'

interface Size {
  width: number
  height: number
}

/** A sign with its question, and where its middle should be. */
export type Wish = Place & Size

/**
 * The middles of all signs, so that each can be read: inside the board, and none over another. Who comes later
 * gives way, up or down.
 */
export function placeSigns(wishes: readonly Wish[], board: Size): Place[] {
  const placed: Wish[] = []
  for (const wish of wishes) {
    const { width, height } = wish
    const x = within(wish.x, width / 2, board.width - width / 2)
    const rows = Math.ceil(board.height / height)
    const ways = Array.from({ length: 2 * rows }, (_, way) => (way % 2 ? 1 : -1) * Math.ceil(way / 2))
    const places = ways.map((way) => ({
      ...wish,
      x,
      y: within(wish.y + way * height, height / 2, board.height - height / 2),
    }))
    placed.push(places.find((place) => !placed.some((other) => cover(place, other))) ?? places[0]!)
  }
  return placed.map(({ x, y }) => ({ x, y }))
}

const within = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

const cover = (one: Wish, other: Wish) =>
  Math.abs(one.x - other.x) < (one.width + other.width) / 2 &&
  Math.abs(one.y - other.y) < (one.height + other.height) / 2
