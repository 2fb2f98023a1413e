import { closedPalette, repeatsChoice } from '../graphics/palette'
import { trembling } from '../presses'

/** From the top left of the element, in page units. */
export interface Point {
  x: number
  y: number
}

export interface Stroke {
  /** `finger`: it hides what it presses, so small things need a wider reach. */
  press?(point: Point, finger: boolean): void
  /** A press that has gone no further than a hand trembles. With it, `drag` waits for those that do. */
  tap?(point: Point): void
  /** `way` holds every place that the device has noticed since the last call; the last of them is `point`. */
  drag?(point: Point, way: Point[]): void
  /** Always follows a press. `cancelled`: it only rested there, or the system took it away for a gesture or a call. */
  release?(point: Point, cancelled: boolean): void
  /** Whether a press that closes a palette counts at once: what she has just typed there waits for its place. */
  impatient?(): boolean
}

/** Any element, of HTML or SVG. */
type Pressable = GlobalEventHandlers & ElementCSSInlineStyle & Element

/** In milliseconds: a thumb, or the ball of the hand, has only trembled until then. */
const resting = 300

/**
 * Follows one finger, pen or mouse from press to release, also beyond the edge; other fingers wait, unless it only
 * rests there. A press that closes a palette counts only if it goes on as a stroke.
 *
 * A swipe scrolls nothing, until the page lets it with what it gets back: `letScroll('y')` leaves up and down to it.
 */
export function followPointer(element: Pressable, stroke: Stroke): (way: 'x' | 'y' | null) => void {
  let pointer: number | null = null
  let corner = { left: 0, top: 0 }
  let start: Point = { x: 0, y: 0 }
  let last = start
  let pressedAt = 0
  let begun = false
  /** A mouse's press begins when its button is heard of, too. */
  let awaited = false
  let moved = false
  let finger = false
  const placeOf = ({ clientX, clientY }: PointerEvent) => ({
    x: clientX - corner.left,
    y: clientY - corner.top,
  })

  const letScroll = (way: 'x' | 'y' | null) => void (element.style.touchAction = way ? `pan-${way}` : 'none')
  letScroll(null)
  element.style.setProperty('-webkit-user-select', 'none') // a finger that stays there marks no words
  // Or Chromium takes a swift stroke for a throw, and the next tap on a button only ends that.
  const holdStill = (event: Event) => {
    if (element.style.touchAction === 'none') event.preventDefault()
  }
  element.addEventListener('touchmove', holdStill, { passive: false })
  element.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return
    if (pointer !== null) {
      const isBusy = moved || event.timeStamp - pressedAt < resting
      if (isBusy && (stroke.tap || stroke.drag || stroke.release)) return
      end(true)
    }
    pointer = event.pointerId
    element.setPointerCapture(pointer)
    corner = element.getBoundingClientRect()
    start = last = placeOf(event)
    pressedAt = event.timeStamp
    moved = false
    finger = event.pointerType === 'touch'
    begun = awaited = false
    if (closedPalette(event) && (repeatsChoice(event) || !stroke.impatient?.())) return
    if (event.pointerType === 'mouse') awaited = true
    else begin()
  })
  // It doesn't come for the second of a double press on what has gone: a palette, or the journal before this page.
  element.addEventListener('mousedown', () => awaited && begin())

  function begin() {
    awaited = false
    begun = true
    stroke.press?.(start, finger)
  }

  element.addEventListener('pointermove', (event) => {
    if (event.pointerId !== pointer) return
    last = placeOf(event)
    moved ||= Math.hypot(last.x - start.x, last.y - start.y) >= trembling[finger ? 'finger' : 'mouse']
    if (!moved && (stroke.tap || !begun)) return
    if (!begun) begin()
    const moves = event.getCoalescedEvents?.() ?? [] // missing where pages come without encryption
    stroke.drag?.(last, moves.length > 0 ? moves.map(placeOf) : [last])
  })

  function end(cancelled: boolean) {
    pointer = null
    awaited = false
    if (!begun) return
    if (!moved && !cancelled) stroke.tap?.(start)
    stroke.release?.(last, cancelled)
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
  return letScroll
}
