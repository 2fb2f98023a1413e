/** Whoever presses later than this, in milliseconds, has seen what lies there now. */
export const soon = 700

/** Nobody presses sooner, in milliseconds, on a page that she sees only now. */
const blink = 400

/** So far apart, in pixels, two quick presses of a finger still count as one place. */
export const near = 20

/** What moves less, in pixels, is a press: hands tremble. */
export const trembling = { finger: 12, mouse: 5 }

/** What lies there longer, in milliseconds, while another finger presses, is the ball of the hand. */
const resting = 500

/**
 * Decides for the whole page what is a press, by finger or mouse: each that was meant makes one click.
 *
 * - Children press twice where once is enough. The second press counts unless the first has put something else there,
 *   has switched the control, or the control is marked `data-once`.
 * - For a finger that stays, the browser opens its menu and leaves out the click; for two at once it makes none
 *   either. Here the button is pressed when the finger is lifted, whatever else of the hand lies on the screen.
 *   Text keeps the menu, to copy and paste. A page with `ownMenus` opens them by "contextmenu", and holds back the
 *   browser's.
 */
export function answerPresses({ ownMenus = false } = {}): void {
  const counts = firstOfEach()
  /** Those that lie on the screen; who moves presses nothing. */
  const fingers = new Map<number, PointerEvent>()
  let isCrowded = false
  let isSlow = false
  let isLifted = false
  let isSettled = false
  let hadMarked = false
  let hasBegun = false
  let hasPressed = false

  /** A finger's double tap on what opened this page may end here, and the browser counts it as a first one. */
  const seenAt = document.referrer ? performance.now() + blink : 0
  const isBlind = (event: MouseEvent) =>
    (event as PointerEvent).pointerType === 'touch' && event.timeStamp < seenAt

  function begin(event: PointerEvent) {
    hasBegun = true
    if (event.isPrimary) fingers.clear()
    isCrowded = !event.isPrimary
    isSlow = isLifted = false
    isSettled = isBlind(event)
    if (isSettled) return drop(event)
    if (event.pointerType === 'touch') fingers.set(event.pointerId, event)
    hadMarked = markedWords() !== null
  }
  /** Drawings may listen to this instead. She may still scroll. */
  function beginTouch(event: TouchEvent) {
    if (event.timeStamp < seenAt) event.stopImmediatePropagation()
  }
  function move({ pointerId, clientX, clientY }: PointerEvent) {
    const press = fingers.get(pointerId)
    if (press && Math.hypot(clientX - press.clientX, clientY - press.clientY) >= trembling.finger)
      fingers.delete(pointerId)
  }
  function lift({ pointerId, timeStamp }: PointerEvent) {
    isLifted = true
    if (!isCrowded) return answerSlow()
    const press = fingers.get(pointerId)
    if (press && timeStamp - press.timeStamp < resting) setTimeout(click, 0, press)
    else fingers.delete(pointerId)
  }
  function holdBack(event: PointerEvent) {
    if (event.pointerType !== 'touch' || event.defaultPrevented || isText(event)) return
    event.preventDefault()
    if (!hadMarked) markedWords()?.removeAllRanges() // the nearest ones, however far from the finger
    isSlow = !isCrowded
    answerSlow() // on Windows the menu comes when the finger is lifted
  }

  function answerSlow() {
    // The page hears first that the finger is lifted, as with every press.
    if (isSlow && isLifted) for (const press of fingers.values()) setTimeout(click, 0, press)
  }
  function click(press: PointerEvent) {
    if (!fingers.delete(press.pointerId)) return
    const { clientX, clientY } = press
    // What has come there meanwhile wasn't pressed.
    const there = document.elementFromPoint(clientX, clientY)
    let pressed = press.target as Element | null
    while (pressed && !pressed.contains(there)) pressed = pressed.parentElement
    if (!pressed || pressed.closest(':disabled') || !counts(press, true)) return
    const place = { clientX, clientY, view: window, pointerType: 'touch' }
    pressed.dispatchEvent(
      new PointerEvent('click', { ...place, detail: 1, bubbles: true, cancelable: true, composed: true }),
    )
    isSettled = true
    // Such a click neither opens a list nor brings the keyboard into a field.
    pressed.closest('select')?.showPicker()
    pressed.closest<HTMLElement>('input:read-write, textarea')?.focus()
  }

  function drop(event: Event) {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  // With the button going down the keyboard moves on, and a question that loses it closes.
  function goDown(event: MouseEvent) {
    // A finger that came down before this script could hear it.
    const isRest = !hasBegun && event.timeStamp < seenAt
    if (!isRest && counts(event, fingers.size > 0)) return
    isSettled = true
    drop(event)
  }
  /** Some browsers send one for a slow press, too. */
  function ownClick(event: MouseEvent) {
    if (!event.isTrusted || event.detail === 0) return // no press of a finger or mouse
    fingers.clear()
    if (isSettled || isBlind(event)) drop(event)
  }

  /**
   * A key that is held would press on and on, and take away one thing after the other. One that she has held since the
   * page before, where it opened this one, would also write into her text.
   */
  function holdKey(event: KeyboardEvent) {
    const isPress = event.key === 'Enter' || event.key === ' '
    if (isPress && !event.repeat) hasPressed = true
    // In a field of one line, Enter says “done”, also where the key has only just opened that field.
    const written = event.key === 'Enter' ? ':read-write:not(input)' : ':read-write'
    const mayStay = hasPressed && (event.target as Element).matches(`body, ${written}`)
    if (event.repeat && isPress && !mayStay) drop(event)
  }

  /** A picture in a button would go with a mouse that slips, and the press be lost. Marked words in a field may go. */
  function keepPicture(event: DragEvent) {
    const { target } = event
    if (target instanceof Element && !target.matches(':read-write') && controlOf(target))
      event.preventDefault()
  }

  window.addEventListener('dragstart', keepPicture, true)
  window.addEventListener('pointerdown', begin, true)
  window.addEventListener('touchstart', beginTouch, true)
  window.addEventListener('pointermove', move, true)
  window.addEventListener('pointerup', lift, true)
  window.addEventListener('pointercancel', ({ pointerId }) => fingers.delete(pointerId), true)
  // The program holds back all menus, but after the document has heard of them.
  if (ownMenus) document.addEventListener('contextmenu', holdBack)
  else window.addEventListener('contextmenu', holdBack, true)
  window.addEventListener('mousedown', goDown, true)
  window.addEventListener('click', ownClick, true)
  window.addEventListener('keydown', holdKey, true)
}

/**
 * For a drawing that finds by itself what is pressed: tells of each press whether it counts. The second of a double
 * press on the same piece would switch it back; who follows the piece to its new place means it.
 */
export function firstPresses<Piece>(): (piece: Piece, place: { x: number; y: number }) => boolean {
  let last: { piece: Piece; x: number; y: number; at: number } | null = null
  return (piece, { x, y }) => {
    const at = performance.now()
    if (last?.piece === piece && at - last.at < soon && Math.hypot(x - last.x, y - last.y) < near)
      return false
    last = { piece, x, y, at }
    return true
  }
}

/** Tells of each press, in their order, whether it counts. */
function firstOfEach(): (press: MouseEvent, byFinger: boolean) => boolean {
  /** The last that counted. A double press may have begun on the page before: then none had it here. */
  let last = { control: undefined as Element | null | undefined, state: '', x: 0, y: 0, at: 0 }

  /** Whether one more press would hit what has only just come there, or undo or repeat what the last has done. */
  function isTooMuch(control: Element | null): boolean {
    if (control !== last.control) return controlOf(document.elementFromPoint(last.x, last.y)) !== last.control
    if (control?.matches('[data-quick]')) return false
    return !!control?.closest('[data-once]') || stateOf(control) !== last.state
  }

  return ({ target, clientX: x, clientY: y, detail: count, timeStamp: at }, byFinger) => {
    const control = controlOf(target as Element)
    const isSoon = at - last.at < soon
    // Of a finger, the browser counts only swift presses, from one again after three, and none beside another finger.
    const goesOn = count > 1 || (byFinger && Math.hypot(x - last.x, y - last.y) < near)
    if (goesOn && isSoon && isTooMuch(control)) return false
    last = { control, state: stateOf(control), x, y, at }
    return true
  }
}

/** A board whose pieces come and go while she plays is one control: there every press counts. */
const controlOf = (place: Element | null): Element | null =>
  place?.closest('[data-quick]') ?? place?.closest('label, button, a, input') ?? null

/**
 * How a switch stands: a second press would switch it back. What changes with every press, such as a number, a colour
 * or a picture, belongs inside a control, in its name or in its style.
 */
const stateOf = (control: Element | null): string =>
  [
    (control?.querySelector('input') ?? control)?.matches(':checked'),
    ...['id', 'class', 'aria-pressed', 'aria-expanded'].map((name) => control?.getAttribute(name)),
  ].join()

const markedWords = () => {
  const marked = getSelection()
  return marked?.isCollapsed === false ? marked : null
}

/** A field, or words that the long press has marked under the finger. */
function isText({ target, clientX: x, clientY: y }: PointerEvent): boolean {
  if ((target as Element).matches(':read-write')) return true
  const places = [...(markedWords()?.getRangeAt(0).getClientRects() ?? [])]
  const near = trembling.finger
  return places.some(
    ({ left, right, top, bottom }) =>
      x > left - near && x < right + near && y > top - near && y < bottom + near,
  )
}
