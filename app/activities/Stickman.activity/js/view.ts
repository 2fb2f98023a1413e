import { middleOf, type Box } from './figure'
import type { Point } from './skeleton'

/** Which part of the scene the canvas shows: what lies in its middle, and how large. */
export interface View extends Readonly<Point> {
  readonly zoom: number
}

interface Size {
  width: number
  height: number
}

export type ZoomKind = 'zoomIn' | 'zoomOut' | 'reset' | 'fit'

/** What a child chooses. A view that fits many figures into a small window may be smaller. */
export const smallest = 0.5
const smallestFit = 0.2
const largest = 3
const step = 0.25
/** Round the joints, there is air in a view that fits them, and at least room for heads and feet in any other. */
const air = 50
const room = 20

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value))

export const toScene = ({ x, y, zoom }: View, { width, height }: Size, point: Point): Point => ({
  x: x + (point.x - width / 2) / zoom,
  y: y + (point.y - height / 2) / zoom,
})

export function visible({ x, y, zoom }: View, { width, height }: Size): Box {
  const [across, down] = [width / 2 / zoom, height / 2 / zoom]
  return { left: x - across, top: y - down, right: x + across, bottom: y + down }
}

/** The view after a press in the zoom palette, round the middle; `figures` is the box of all joints. */
export function zoomed(view: View, size: Size, kind: ZoomKind, figures: Box | null): View {
  const zoom = {
    zoomIn: Math.min(largest, view.zoom + step),
    zoomOut: Math.min(view.zoom, Math.max(smallest, view.zoom - step)),
    reset: 1,
    fit: figures ? fitZoom(size, figures) : 1,
  }[kind]
  return kind === 'fit' && figures ? { ...middleOf(figures), zoom } : { ...view, zoom }
}

function fitZoom({ width, height }: Size, { left, top, right, bottom }: Box): number {
  return clamp(
    Math.min(width / (right - left + 2 * air), height / (bottom - top + 2 * air)),
    smallestFit,
    largest,
  )
}

/** Moves the view as little as needed to show the box; the middle of one that is too large. */
export function inSight(view: View, size: Size, { left, top, right, bottom }: Box): View {
  const [across, down] = [size.width / 2 / view.zoom, size.height / 2 / view.zoom]
  const shift = (middle: number, half: number, from: number, to: number) =>
    to - from + 2 * room > 2 * half ? (from + to) / 2 : clamp(middle, to + room - half, from - room + half)
  return { ...view, x: shift(view.x, across, left, right), y: shift(view.y, down, top, bottom) }
}

/** Whether the box can be seen as a whole at this zoom. */
export const fits = (zoom: number, { width, height }: Size, { left, top, right, bottom }: Box): boolean =>
  (right - left + 2 * room) * zoom <= width && (bottom - top + 2 * room) * zoom <= height
