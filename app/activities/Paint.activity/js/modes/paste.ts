import { border, float, picture, place, type Floating } from '../floating'
import type { Mode, PaintApp } from '../paintApp'
import { imageOf, type Box, type Point } from '../surface'
import type { Piece } from './copy'

/** Puts down the piece that was copied last, as often as wanted. */
export function paste(app: PaintApp, copied: () => Piece | null): Mode {
  const boxAt = ({ x, y }: Point, { width, height }: Piece): Box => ({
    left: x - width / 2,
    top: y - height / 2,
    width: width + 2 * border,
    height: height + 2 * border,
  })

  let image: Promise<HTMLImageElement>

  async function putDown({ box, element }: Floating, { data: src }: Piece) {
    const piece = await image
    app.draw({ action: 'drawImage', data: { src, ...box } }, () => app.surface.picture(piece, box))
    element.remove()
    app.saveCanvas()
  }

  return {
    onMouseDown({ point }) {
      app.dropFloatingElement()
      const piece = copied()
      if (!piece) return
      image = imageOf(piece.data)
      app.currentElement = float('paste', picture(piece.data), boxAt(point, piece))
    },
    onMouseDrag({ point }) {
      if (app.currentElement) place(app.currentElement, boxAt(point, copied()!))
    },
    onMouseUp() {
      if (!app.currentElement) return
      void putDown(app.currentElement, copied()!)
      app.currentElement = null
    },
  }
}
