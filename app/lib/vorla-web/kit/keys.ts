/** Where keys mean something else: fields, and whatever lies open over the game. */
const field = 'input, textarea, select, [contenteditable]'
const inFront = '.palette-open, .dialog-backdrop, .driver-popover'
const button = 'button, a[href], summary'

/** Whether a key belongs to a text field, an open palette, a box or a tour, and not to the game. */
export const isTakenElsewhere = ({ target }: KeyboardEvent): boolean =>
  !!(target as Element).closest?.(field) || !!document.querySelector(inFront)

const otherLetter = /^(?!\p{Script=Latin})\p{L}/u

/**
 * What a key means, in small letters: "a", "1" or "Enter". Where the keyboard writes no Latin letters, and for
 * digits, which some give only with Shift, its place counts.
 */
export function keyName({ key, code }: Pick<KeyboardEvent, 'key' | 'code'>): string {
  const place = otherLetter.test(key) ? /^(?:Key|Digit)(.)$/ : /^Digit(.)$/
  const name = place.exec(code)?.[1] ?? key
  return name.length === 1 ? name.toLowerCase() : name
}

export interface Keys<Action> {
  /** Whether a key for it is down. */
  held(action: Action): boolean
  /** For a screen that the child leaves. */
  stop(): void
}

/**
 * Follows the keys that a game is played with: `{ ArrowLeft: 'left', a: 'left', ' ': 'jump' }`. `Numpad4` names one
 * by its place, where the keypad does something else than the digits. `onPress` comes once for each press, or with
 * `repeat` also while the key stays down. A text field, an open palette, a box and a tour keep the keys to
 * themselves; Enter and Space press a button that was reached with Tab.
 */
export function followKeys<const Action extends string>(
  actions: Readonly<Record<string, Action>>,
  onPress?: (action: Action) => void,
  { repeat = false } = {},
): Keys<Action> {
  /** By the place on the keyboard: with Shift pressed meanwhile, the key that goes up has another name. */
  const down = new Map<string, Action>()
  /** A button that was clicked has the focus too, but she plays on. */
  let tabbing = false

  function press(event: KeyboardEvent) {
    const { code } = event
    const name = keyName(event)
    const named = [code, name].find((each) => Object.hasOwn(actions, each))
    const action = named && actions[named]
    if (name === 'Tab') tabbing = true
    if (!action || event.ctrlKey || event.altKey || event.metaKey) return
    if (isTakenElsewhere(event)) return
    const presses = name === ' ' || name === 'Enter'
    if (presses && tabbing && (event.target as Element).closest?.(button)) return
    tabbing = false
    event.preventDefault() // no scrolling, and no second press of the button that started the game
    if (down.has(code) && !repeat) return
    down.set(code, action)
    onPress?.(action)
  }
  const release = ({ code }: KeyboardEvent) => down.delete(code)
  const releaseAll = () => down.clear()
  const point = () => (tabbing = false)

  window.addEventListener('keydown', press)
  window.addEventListener('keyup', release)
  window.addEventListener('blur', releaseAll)
  window.addEventListener('pointerdown', point)
  return {
    held: (action) => [...down.values()].includes(action),
    stop() {
      window.removeEventListener('keydown', press)
      window.removeEventListener('keyup', release)
      window.removeEventListener('blur', releaseAll)
      window.removeEventListener('pointerdown', point)
      releaseAll()
    },
  }
}
