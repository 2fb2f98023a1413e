import type { Point } from './balloon'
import type { Size } from './comic'

/** Where the boxes lie while they are sorted. */
export interface Slots extends Size {
  columns: number
  rows: number
}

/** A narrower preview can't be told from the next. */
const narrowest = 120

/** What the window leaves for them. */
export const roomIn = ({ width, height }: Size): Size => ({
  width: width - (width < 800 ? 32 : 150),
  height: height - 80,
})

/** One row as long as there is room; then as many as the window holds, with previews as large as possible. */
export function slotsFor(boxes: number, { width, height }: Size): Slots {
  const slots = (columns: number): Slots => ({
    columns,
    rows: Math.ceil(boxes / columns),
    width: width / columns,
    height: (3 * width) / columns / 4,
  })
  if (width / boxes >= narrowest) return slots(boxes)
  let columns = 1
  while (columns < boxes && slots(columns).rows * slots(columns).height > height) columns++
  return slots(columns)
}

export const placeOf = (index: number, { columns, width, height }: Slots): Point => ({
  x: (index % columns) * width,
  y: Math.floor(index / columns) * height,
})

/** The slot that most of a preview lies on; the first one belongs to the title. */
export function slotAt({ x, y }: Point, { columns, rows, width, height }: Slots, boxes: number): number {
  const column = Math.max(0, Math.min(Math.round(x / width), columns - 1))
  const row = Math.max(0, Math.min(Math.round(y / height), rows - 1))
  return Math.max(1, Math.min(row * columns + column, boxes - 1))
}
