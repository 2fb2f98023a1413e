import { leadTo, start, type Heading } from '../curve'
import type { Mode, PaintApp } from '../paintApp'
import type { Line, Point } from '../surface'

/** A slow hand gives a point for every pixel: lines along all of them would be jagged. */
const step = 4

/** The pen draws in the chosen colour, the eraser in white. */
export function pen(app: PaintApp, colour: () => string): Mode {
  let heading: Heading | null = null
  let last: Point = { x: 0, y: 0 }

  function draw(from: Point, to: Point) {
    const line: Line = { lineWidth: app.size, lineCap: 'round', strokeStyle: colour(), from, to }
    app.draw({ action: 'path', data: line }, () => app.surface.line(line))
  }

  function drawTo(from: Heading, point: Point) {
    const next = leadTo(from, point)
    next.way.reduce((from, to) => (draw(from, to), to), from.point)
    heading = next.heading
  }

  return {
    onMouseDown({ point }) {
      draw({ x: point.x + 1, y: point.y + 1 }, point)
      heading = start(point)
      last = point
    },
    onMouseDrag({ point }) {
      last = point
      if (heading && distance(heading.point, point) >= step) drawTo(heading, point)
    },
    onMouseUp() {
      if (heading && distance(heading.point, last) > 0) drawTo(heading, last)
      heading = null
      app.saveCanvas()
    },
  }
}

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y)
