import { outerRadius, type Board } from './board'
import type { Point } from './points'

/** How a board lies on the screen. */
export interface View {
  readonly scale: number
  readonly left: number
  readonly top: number
}

const margin = 12

/** Unmoved, if all of it can be seen: a board may come from a larger window. */
export function viewOf({ gears }: Board, width: number, height: number): View {
  const edge = (side: 'x' | 'y', sign: 1 | -1) =>
    sign *
    Math.max(...[...gears.values()].map((gear) => sign * gear.location[side] + outerRadius(gear) + margin))
  const [left, right, top, bottom] = [edge('x', -1), edge('x', 1), edge('y', -1), edge('y', 1)]
  if (
    gears.size === 0 ||
    (left >= -margin && top >= -margin && right <= width + margin && bottom <= height + margin)
  )
    return { scale: 1, left: 0, top: 0 }
  const scale = Math.min(1, width / (right - left), height / (bottom - top))
  return {
    scale,
    left: (width - (left + right) * scale) / 2,
    top: (height - (top + bottom) * scale) / 2,
  }
}

export const toBoard = ({ scale, left, top }: View, { x, y }: Point): Point => ({
  x: (x - left) / scale,
  y: (y - top) / scale,
})
