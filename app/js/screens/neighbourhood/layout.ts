import type { Area, Point } from '../home/layout.ts'

/** Where users, the server and shared activities stand in the neighbourhood, in pixels. */

export const iconSize = 40

/** Something with a place of its own; the members of a shared activity stand around it. */
export interface Item extends Point {
  key: string
  color: number
  /** Never moved: the user herself. */
  locked?: boolean
  members?: Point[]
}

/** Where everything first stood, so that it is found there again. */
export type Places = Map<string, Point & { color: number }>

/** Outlives the view: who was met before is found at the same place again. */
export const networkItemsCache: Places = new Map()

/** A whole number from 0 to below the limit. */
export type Chance = (limit: number) => number

export const chance: Chance = (limit) => Math.floor(Math.random() * Math.max(limit, 0))

export function computePositions(items: Item[], area: Area, places: Places, chance: Chance) {
  for (const item of items) {
    if (item.locked) continue
    const known = places.get(item.key)
    const room = roomFor(item, area)
    const start = anywhere(room, chance)
    moveTo(item, {
      x: known && within(known.x, room.x, room.margin) ? known.x : start.x,
      y: known && within(known.y, room.y, room.margin) ? known.y : start.y,
    })
    if (!known) places.set(item.key, { x: item.x, y: item.y, color: item.color })
  }
}

/** The items that have to move: of each two that touch, the first, or the other if that one is locked. */
export function detectCollisions(items: Item[]): Item[] {
  return items.flatMap((item, index) =>
    items
      .slice(index + 1)
      .filter((other) => touch(item, other))
      .map((other) => (item.locked ? other : item)),
  )
}

export function solveCollisions(items: Item[], area: Area, chance: Chance) {
  let collisions = detectCollisions(items)
  for (let tries = 0; tries < 20 && collisions.length; tries++) {
    for (const item of collisions) moveTo(item, anywhere(roomFor(item, area), chance))
    collisions = detectCollisions(items)
  }
}

interface Room extends Point {
  margin: number
}

function roomFor(item: Item, { width, height }: Area): Room {
  const margin = item.members ? iconSize : 0
  return { x: width - iconSize - 2 * margin, y: height - iconSize - 2 * margin, margin }
}

const within = (position: number, room: number, margin: number) =>
  position >= margin && position < margin + room

const anywhere = ({ x, y, margin }: Room, chance: Chance): Point => ({
  x: margin + chance(x),
  y: margin + chance(y),
})

/** The first member stands straight above the activity, the others follow clockwise. */
function moveTo(item: Item, { x, y }: Point) {
  item.x = x
  item.y = y
  item.members?.forEach((member, index, { length }) => {
    const angle = (2 * Math.PI * index) / length
    member.x = x + iconSize * Math.sin(angle)
    member.y = y - iconSize * Math.cos(angle)
  })
}

function touch(one: Item, other: Item): boolean {
  const [a, b] = [span(one), span(other)]
  return a.left <= b.right && b.left <= a.right && a.top <= b.bottom && b.top <= a.bottom
}

function span({ x, y, members }: Item) {
  const around = members?.length ? iconSize : 0
  return {
    left: x - around,
    top: y - around,
    right: x + iconSize + around,
    bottom: y + iconSize + around,
  }
}
