import { closedPalette } from '../graphics/palette'

/** From the top left of the element, in page units. */
export interface Point {
  x: number
  y: number
}

export interface Stroke {
  /** `finger`: it hides what it presses, so small things need a wider reach. */
  press(point: Point, finger: boolean): void
  /** `way` holds every place that the device has noticed since the last call; the last of them is `point`. */
  drag?(point: Point, way: Point[]): void
  /** Always follows a press. `cancelled`: it only rested there, or the system took it away for a gesture or a call. */
  release?(point: Point, cancelled: boolean): void
  /** Whether a press that closes a palette counts at once: what she has just typed there waits for its place. */
  impatient?(): boolean
}

/** Any element, of HTML or SVG. */
type Pressable = GlobalEventHandlers & ElementCSSInlineStyle & Element

/** How far a press moves before it is a stroke. */
const hardly = 4

/** A thumb, or the ball of the hand, has moved less after that many milliseconds. */
const resting = { way: 8, time: 300 }

/**
 * Follows one finger, pen or mouse from press to release, also beyond the edge; other fingers wait, unless it only
 * rests there. A press that closes a palette counts only if it goes on as a stroke.
 */
export function followPointer(element: Pressable, stroke: Stroke): void {
  let pointer: number | null = null
  let corner = { left: 0, top: 0 }
  let start: Point = { x: 0, y: 0 }
  let last = start
  let restsSince = 0
  let begun = false
  let finger = false
  const placeOf = ({ clientX, clientY }: PointerEvent) => ({
    x: clientX - corner.left,
    y: clientY - corner.top,
  })

  element.style.touchAction = 'none'
  element.style.setProperty('-webkit-user-select', 'none') // a finger that stays there marks no words
  // Or Chromium takes a swift stroke for a throw, and the next tap on a button only ends that.
  const holdStill = (event: Event) => {
    if (element.style.touchAction === 'none') event.preventDefault() // a page may let fingers push it aside
  }
  element.addEventListener('touchmove', holdStill, { passive: false })
  element.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return
    if (pointer !== null) {
      const isBusy = event.timeStamp - restsSince < resting.time
      if (isBusy && (stroke.drag || stroke.release)) return
      end(true)
    }
    pointer = event.pointerId
    element.setPointerCapture(pointer)
    corner = element.getBoundingClientRect()
    start = last = placeOf(event)
    restsSince = event.timeStamp
    finger = event.pointerType === 'touch'
    begun = !closedPalette(event) || !!stroke.impatient?.()
    if (begun) stroke.press(last, finger)
  })

  element.addEventListener('pointermove', (event) => {
    if (event.pointerId !== pointer) return
    const point = placeOf(event)
    const way = Math.hypot(point.x - start.x, point.y - start.y)
    if (way >= resting.way) restsSince = Infinity
    if (!begun) {
      if (way < hardly) return
      begun = true
      stroke.press(start, finger)
    }
    last = point
    const moves = event.getCoalescedEvents?.() ?? [] // missing where pages come without encryption
    stroke.drag?.(point, moves.length > 0 ? moves.map(placeOf) : [point])
  })

  function end(cancelled: boolean) {
    pointer = null
    if (begun) stroke.release?.(last, cancelled)
  }
  element.addEventListener('pointerup', (event) => {
    if (event.pointerId !== pointer) return
    last = placeOf(event)
    end(false)
  })
  // Comes after every release and cancel; a cancel has no place of its own.
  element.addEventListener('lostpointercapture', (event) => {
    if (event.pointerId === pointer) end(true)
  })
}
