import { fill, type Rgb } from '../fill'
import type { Mode, PaintApp } from '../paintApp'

export function bucket(app: PaintApp): Mode {
  return {
    onMouseDown({ point }) {
      const { surface } = app
      const pixels = surface.pixels()
      const x = Math.trunc(point.x * surface.ratio)
      const y = Math.trunc(point.y * surface.ratio)
      if (x < 0 || y < 0 || x >= pixels.width || y >= pixels.height) return
      const rows = fill(pixels, x, y, components(app.color.fill))
      if (!rows) return
      const before = surface.snapshot()
      surface.setPixels(pixels, rows)
      const after = surface.snapshot()
      app.saveCanvas()
      // Poured once more, it would run out where a line is still on its way.
      app.sendPicture(() => surface.repeat(before, after))
    },
    onMouseDrag() {},
    onMouseUp() {},
  }
}

/** Of a colour as palettes give it: "rgb(255, 43, 52)". */
const components = (colour: string) => colour.match(/\d+/g)!.map(Number) as unknown as Rgb
