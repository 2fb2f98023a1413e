import { colors, type Pair } from 'vorla-web/colors'
import { fields, isColour, isList, isNumber } from 'vorla-web/kit/checks'
import { inOrder, spiral, type Place } from './spiral'

/** A pair to choose, and where its middle lies. */
export interface Disc extends Pair, Place {
  /** Its place in the colour table. */
  readonly number: number
}

/** Discs on a canvas of a certain size. */
export interface Layout {
  readonly width: number
  readonly height: number
  /** The upper ones last. */
  readonly discs: readonly Disc[]
  /** Their numbers in the order in which the journal keeps them. */
  readonly order: readonly number[]
}

export function freshLayout(width: number, height: number): Layout {
  const { places } = spiral(width, height)
  const discs = inOrder.map((number) => ({ ...colors[number]!, ...places[number]!, number }))
  return { width, height, discs, order: inOrder }
}

/** The same discs in another window: those that were never moved on the spiral, the others where they were. */
export function fitted(layout: Layout, width: number, height: number): Layout {
  if (layout.width === width && layout.height === height) return layout
  // Earlier spirals went into the corner too.
  const before = [spiral(layout.width, layout.height), spiral(layout.width, layout.height, 0)]
  const now = spiral(width, height).places
  const discs = layout.discs.map((disc) => {
    const isMoved = before.every(({ places }) => {
      const first = places[disc.number]!
      return Math.hypot(disc.x - first.x, disc.y - first.y) > 1
    })
    const place = { x: (disc.x * width) / layout.width, y: (disc.y * height) / layout.height }
    return { ...disc, ...(isMoved ? place : now[disc.number]!) }
  })
  return { ...layout, width, height, discs }
}

/** Moves a disc to the end: the one that was moved last lies on top. Its middle stays on the canvas. */
export function moveTo(layout: Layout, moved: Disc, { x, y }: Place): Layout {
  const within = (value: number, length: number) => Math.min(Math.max(value, 0), length)
  const disc = { ...moved, x: within(x, layout.width), y: within(y, layout.height) }
  return { ...layout, discs: [...layout.discs.filter(({ number }) => number !== disc.number), disc] }
}

/** The disc that a finger means: the nearest, the upper one of two. */
export function discAt({ discs }: Layout, { x, y }: Place, reach: number): Disc | null {
  let found: Disc | null = null
  let nearest = reach
  for (const disc of discs) {
    const distance = Math.hypot(disc.x - x, disc.y - y)
    if (distance > nearest) continue
    found = disc
    nearest = distance
  }
  return found
}

/** What the journal keeps: the size of the canvas, then the discs. */
export type SavedLayout = [Place, ...SavedDisc[]]

interface SavedDisc extends Pair, Place {
  num: string
}

export const toSaved = ({ width, height, discs, order }: Layout): SavedLayout => [
  { x: width, y: height },
  ...discs
    .toSorted((one, other) => order.indexOf(one.number) - order.indexOf(other.number))
    .map(({ fill, stroke, x, y, number }) => ({ fill, stroke, x, y, num: `${number}` })),
]

/** Throws when it is no layout: then the journal's entry stays as it is. */
export function fromSaved(saved: unknown): Layout {
  if (!isList(saved, 1 + colors.length)) throw new Error('Not a layout')
  const [size, ...rest] = saved
  const { x: width, y: height } = fields(size)
  if (!isNumber(width, 1, 1e5) || !isNumber(height, 1, 1e5)) throw new Error('Not the size of a canvas')
  const discs = rest.map(readDisc)
  return { width, height, discs, order: discs.map(({ number }) => number) }
}

function readDisc(saved: unknown): Disc {
  const { fill, stroke, x, y, num } = fields(saved)
  const number = Number(num)
  const isDisc = isColour(fill) && isColour(stroke) && isNumber(x, -1e5, 1e5) && isNumber(y, -1e5, 1e5)
  if (!isDisc || !colors[number]) throw new Error('Not a disc')
  return { fill, stroke, x, y, number }
}
