import { followPointer } from 'vorla-web/kit/pointer'
import type { Point } from './balloon'

/** Something in a box that can be taken and moved. */
export interface Grip {
  /** In pixels of the surface. */
  at(): Point
  move(to: Point): void
  press?(): void
  /** Stays where it was taken; others glide under the finger. */
  steady?: boolean
}

/** How long something glides until it is under the finger. */
const glide = 60

const steps: Record<string, Point> = {
  ArrowLeft: { x: -10, y: 0 },
  ArrowRight: { x: 10, y: 0 },
  ArrowUp: { x: 0, y: -10 },
  ArrowDown: { x: 0, y: 10 },
}

/** Moves it with finger, mouse or arrow keys, but never off the surface: it could not be taken again. */
export function hold(handle: HTMLElement, grip: Grip): void {
  let start: Point
  let corner: Point
  let offset: Point
  let way = 0

  function move({ x, y }: Point) {
    const { clientWidth, clientHeight } = handle.offsetParent!
    grip.move({ x: Math.max(0, Math.min(x, clientWidth)), y: Math.max(0, Math.min(y, clientHeight)) })
  }

  followPointer(handle, {
    press(point) {
      grip.press?.()
      const own = handle.getBoundingClientRect()
      const surface = handle.offsetParent!.getBoundingClientRect()
      corner = { x: own.left - surface.left, y: own.top - surface.top }
      start = point
      way = 0
      const at = grip.at()
      offset = { x: at.x - corner.x - point.x, y: at.y - corner.y - point.y }
    },
    tap() {}, // moves nothing
    drag(point) {
      way = Math.max(way, Math.hypot(point.x - start.x, point.y - start.y))
      const rest = grip.steady ? 1 : Math.max(0, 1 - way / glide)
      move({ x: corner.x + point.x + offset.x * rest, y: corner.y + point.y + offset.y * rest })
    },
    impatient: () => true,
  })

  handle.addEventListener('keydown', (event) => {
    const step = steps[event.key]
    if (!step) return
    event.preventDefault()
    const { x, y } = grip.at()
    move({ x: x + step.x, y: y + step.y })
  })
}
