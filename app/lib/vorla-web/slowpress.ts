/** What moves less is a press: fingers tremble. */
const hardly = 10

/** What lies there longer, in milliseconds, while another finger presses, is the ball of the hand. */
const resting = 500

/**
 * For a finger that stays on a button, the browser opens its menu and leaves out the click; for two fingers at once
 * it makes none either. Here the button is pressed when the finger is lifted, however slow it was, and whatever else
 * of the hand lies on the screen. Text keeps the menu, to copy and paste. A page with `ownMenus` opens them by
 * "contextmenu", and holds back the browser's.
 */
export function answerSlowPresses({ ownMenus = false } = {}): void {
  /** By finger; who moves presses nothing. */
  const presses = new Map<number, PointerEvent>()
  let isCrowded = false
  let isSlow = false
  let isLifted = false
  let isAnswered = false
  let hadMarked = false

  function begin(event: PointerEvent) {
    if (event.isPrimary) {
      presses.clear()
      isCrowded = false
    } else isCrowded = true
    if (event.pointerType === 'touch') presses.set(event.pointerId, event)
    isSlow = isLifted = isAnswered = false
    hadMarked = markedWords() !== null
  }
  function move({ pointerId, clientX, clientY }: PointerEvent) {
    const press = presses.get(pointerId)
    if (press && Math.hypot(clientX - press.clientX, clientY - press.clientY) >= hardly)
      presses.delete(pointerId)
  }
  function lift({ pointerId, timeStamp }: PointerEvent) {
    isLifted = true
    if (!isCrowded) return answer()
    const press = presses.get(pointerId)
    if (press && timeStamp - press.timeStamp < resting) setTimeout(click, 0, press)
    else presses.delete(pointerId)
  }
  function holdBack(event: PointerEvent) {
    if (event.pointerType !== 'touch' || event.defaultPrevented || isText(event)) return
    event.preventDefault()
    if (!hadMarked) markedWords()?.removeAllRanges() // the nearest ones, however far from the finger
    isSlow = !isCrowded
    answer() // on Windows the menu comes when the finger is lifted
  }

  function answer() {
    // The page hears first that the finger is lifted, as with every press.
    if (isSlow && isLifted) for (const press of presses.values()) setTimeout(click, 0, press)
  }
  function click(press: PointerEvent) {
    if (!presses.delete(press.pointerId)) return
    const { clientX, clientY } = press
    // What has come there meanwhile wasn't pressed.
    const there = document.elementFromPoint(clientX, clientY)
    let pressed = press.target as Element | null
    while (pressed && !pressed.contains(there)) pressed = pressed.parentElement
    if (!pressed || pressed.closest(':disabled')) return
    const place = { clientX, clientY, view: window, pointerType: 'touch' }
    pressed.dispatchEvent(
      new PointerEvent('click', { ...place, detail: 1, bubbles: true, cancelable: true, composed: true }),
    )
    isAnswered = true
    // Such a click neither opens a list nor brings the keyboard into a field.
    pressed.closest('select')?.showPicker()
    pressed.closest<HTMLElement>('input:read-write, textarea')?.focus()
  }
  /** Some browsers send a click all the same. */
  function dropSecond(event: MouseEvent) {
    if (!event.isTrusted || event.detail === 0) return
    presses.clear()
    if (!isAnswered) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  window.addEventListener('pointerdown', begin, true)
  window.addEventListener('pointermove', move, true)
  window.addEventListener('pointerup', lift, true)
  window.addEventListener('pointercancel', ({ pointerId }) => presses.delete(pointerId), true)
  // The program holds back all menus, but after the document has heard of them.
  if (ownMenus) document.addEventListener('contextmenu', holdBack)
  else window.addEventListener('contextmenu', holdBack, true)
  window.addEventListener('click', dropSecond, true)
}

const markedWords = () => {
  const marked = getSelection()
  return marked?.isCollapsed === false ? marked : null
}

/** A field, or words that the long press has marked under the finger. */
function isText({ target, clientX: x, clientY: y }: PointerEvent): boolean {
  if ((target as Element).matches(':read-write')) return true
  const places = [...(markedWords()?.getRangeAt(0).getClientRects() ?? [])]
  return places.some(
    ({ left, right, top, bottom }) =>
      x > left - hardly && x < right + hardly && y > top - hardly && y < bottom + hardly,
  )
}
