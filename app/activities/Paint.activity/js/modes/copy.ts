import { border, boxAround, float, place } from '../floating'
import type { Mode, PaintApp } from '../paintApp'
import type { Point } from '../surface'

export interface Piece {
  width: number
  height: number
  /** PNG, as a data address. */
  data: string
}

/** Marks a piece of the picture and hands it on. */
export function copy(app: PaintApp, onCopied: (piece: Piece) => void): Mode {
  let begin: Point = { x: 0, y: 0 }

  return {
    onMouseDown({ point }) {
      app.dropFloatingElement()
      begin = point
      const element = document.createElement('div')
      element.className = 'floating-selection'
      app.currentElement = float('copy/paste', element, boxAround(point, 1 + 2 * border, 1 + 2 * border))
    },
    onMouseDrag({ point }) {
      if (!app.currentElement) return
      place(app.currentElement, {
        left: Math.min(begin.x, point.x),
        top: Math.min(begin.y, point.y),
        width: Math.abs(point.x - begin.x) + 2 * border,
        height: Math.abs(point.y - begin.y) + 2 * border,
      })
    },
    onMouseUp({ point }) {
      const left = Math.trunc(Math.min(begin.x, point.x))
      const top = Math.trunc(Math.min(begin.y, point.y))
      const width = Math.trunc(Math.abs(point.x - begin.x))
      const height = Math.trunc(Math.abs(point.y - begin.y))
      if (width === 0 || height === 0) return
      onCopied({ width, height, data: app.surface.toDataURL({ left, top, width, height }) })
    },
  }
}
