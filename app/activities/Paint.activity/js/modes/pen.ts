import { leadTo, start, type Heading } from '../curve'
import type { Mode, PaintApp } from '../paintApp'
import type { Line, Point } from '../surface'

/** The pen draws in the chosen colour, the eraser in white. */
export function pen(app: PaintApp, colour: () => string): Mode {
  let heading: Heading | null = null
  let stroke: Line[] = []

  function draw(from: Point, to: Point) {
    const line: Line = { lineWidth: app.size, lineCap: 'round', strokeStyle: colour(), from, to }
    stroke.push(line)
    app.surface.line(line)
    app.sendMessage({ action: 'path', data: line })
  }

  return {
    onMouseDown({ point }) {
      stroke = []
      draw({ x: point.x + 1, y: point.y + 1 }, point)
      heading = start(point)
    },
    onMouseDrag({ point }) {
      if (!heading) return
      const next = leadTo(heading, point)
      next.way.reduce((from, to) => (draw(from, to), to), heading.point)
      heading = next.heading
    },
    onMouseUp() {
      heading = null
      stroke = []
      app.saveCanvas()
    },
    redraw() {
      for (const line of stroke) app.surface.line(line)
    },
  }
}
