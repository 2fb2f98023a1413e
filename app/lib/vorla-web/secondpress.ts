/** Whoever presses later than this, in milliseconds, has seen what lies there now. */
const soon = 700

/** So far apart, in pixels, two quick presses of a finger still count as one place. */
const near = 20

/** A board whose pieces come and go while she plays is one control: there every press counts. */
const controlOf = (place: Element | null): Element | null =>
  place?.closest('[data-quick]') ?? place?.closest('label, button, a, input') ?? null

/**
 * Children press twice where once is enough, and the first press may have put something else there. So a
 * quick second press counts only while the control that had the first one still lies there. Then it is the
 * first one of its own control: a finger that types quickly hits neighbours, which the browser takes for one place.
 */
export function dropSecondPresses(): void {
  /** A double press may have begun on the page before: then none had it here. */
  let first = { control: undefined as Element | null | undefined, x: 0, y: 0, at: 0 }
  let kind: 'same' | 'neighbour' | 'dropped' = 'same'
  /** The buttons of a tour let no button going down through: their clicks aren't the end of the last press. */
  let isDown = false

  const stillThere = () => controlOf(document.elementFromPoint(first.x, first.y)) === first.control

  function drop(event: MouseEvent) {
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  // With the button going down the keyboard moves on, and a question that loses it closes.
  window.addEventListener(
    'mousedown',
    (event) => {
      isDown = true
      const { clientX: x, clientY: y, detail: presses, timeStamp: at } = event
      const control = controlOf(event.target as Element)
      // The browser counts a finger's presses to three, then from one again.
      const goesOn = presses > 1 || (kind === 'dropped' && Math.hypot(x - first.x, y - first.y) < near)
      if (!goesOn || control === first.control) kind = 'same'
      else kind = at - first.at < soon && !stillThere() ? 'dropped' : 'neighbour'
      if (kind === 'dropped') drop(event)
      else first = { control, x, y, at }
    },
    true,
  )
  window.addEventListener(
    'click',
    (event) => {
      if (event.detail === 0 || !event.isTrusted || !isDown) return // no press of a finger or mouse
      isDown = false
      if (kind === 'dropped') drop(event)
      if (kind === 'neighbour') Object.defineProperty(event, 'detail', { value: 1 })
    },
    true,
  )
}
