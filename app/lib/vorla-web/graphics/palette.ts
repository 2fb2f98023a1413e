import { near, soon } from '../presses'

interface EmitOptions {
  /** Where the event is raised; the palette's own element if left out. */
  on?: EventTarget
  bubbles?: boolean
  cancelable?: boolean
}

/** By element, since a component page may hold a palette through a proxy. */
const open = new Map<HTMLElement, Palette>()
let closingPress: Event | null = null
let pressInside: PointerEvent | null = null

/**
 * Whether this press, or its click, has closed a palette, or repeats the one that has chosen there: it was meant for
 * that, not for what lies below.
 */
export const closedPalette = (press: MouseEvent): boolean =>
  press === closingPress ||
  (press.type === 'click' ? press.detail > 0 && closingPress !== null : repeatsChoice(press))

/** Whether this press repeats, at once and at the same place, the one that has chosen in a palette. */
export const repeatsChoice = ({ timeStamp, clientX, clientY }: MouseEvent): boolean =>
  !!pressInside &&
  timeStamp - pressInside.timeStamp < soon &&
  Math.hypot(clientX - pressInside.clientX, clientY - pressInside.clientY) < near

/** Makes a palette when its button is pressed for the first time, or when the page asks for it before that. */
export function atFirstPress<P extends Palette>(invoker: HTMLElement, make: () => P): () => P {
  let made: P | null = null
  const palette = () => (made ??= make())
  invoker.setAttribute('aria-haspopup', 'true')
  invoker.addEventListener('click', palette, { capture: true, once: true }) // so that it opens with this press
  return palette
}

/**
 * A card that drops down from a toolbar button: a header with the button's picture, then the
 * content. It stands in the page from the start, hidden, so that tours and page code find its parts.
 */
export class Palette {
  /** Closes on a press outside, and when another palette opens. */
  autoPopDown = true

  protected readonly invoker: HTMLElement
  private readonly root = document.createElement('div')
  private readonly header = document.createElement('div')
  private readonly titleText = document.createElement('span')
  private readonly contentBox = document.createElement('div')
  private picture = ''

  constructor(invoker: HTMLElement, primaryText?: string | null, ..._unused: unknown[]) {
    this.invoker = invoker
    this.root.className = 'palette'
    this.root.dir = 'auto'
    this.root.addEventListener('pointerdown', (press) => (pressInside = press))
    this.header.className = 'palette-invoker'
    this.titleText.className = 'palette-title'
    this.contentBox.className = 'palette-content'
    this.header.append(this.titleText)
    this.root.append(this.header, this.contentBox)
    this.setTitle(primaryText ?? '')
    this.setVisible(false)
    document.body.append(this.root)

    invoker.setAttribute('aria-haspopup', 'true')
    invoker.addEventListener('click', ({ pointerType }) => {
      if (!this.isDown()) return this.popDown()
      const byKeyboard = invoker.matches(':focus-visible')
      this.popUp()
      // Who has pressed with the mouse may type at once; after a finger, the screen's keyboard would jump up.
      const first = byKeyboard ? 'button, input, textarea, select' : pointerType === 'mouse' && ':read-write'
      if (first) this.contentBox.querySelector<HTMLElement>(first)?.focus()
    })
    const follow = () => !this.isDown() && this.copyPicture()
    new MutationObserver(follow).observe(invoker, { attributeFilter: ['class', 'style'] })
  }

  getPalette(): HTMLElement {
    return this.root
  }

  /** Gives parts of it, by their selectors, the ids by which they are known. */
  nameParts(ids: Record<string, string>): void {
    for (const [part, id] of Object.entries(ids)) this.root.querySelector(part)!.id = id
  }

  setContent(elements: Node[]): void {
    this.contentBox.replaceChildren(...elements)
  }

  setTitle(text: string): void {
    this.titleText.textContent = text
    this.root.classList.toggle('palette-untitled', !text)
  }

  popUp(): void {
    if (!this.isDown() || (this.invoker as HTMLButtonElement).disabled) return
    for (const other of open.values()) if (other.autoPopDown) other.popDown()
    open.set(this.root, this)
    this.copyPicture()
    this.setVisible(true)
    this.placeUnderButton()
    window.addEventListener('pointerdown', this.pressedOutside, true)
    window.addEventListener('keydown', this.pressedKey)
    window.addEventListener('resize', this.placeUnderButton)
  }

  popDown(): void {
    if (!open.delete(this.root)) return
    this.giveFocusBack()
    this.setVisible(false)
    window.removeEventListener('pointerdown', this.pressedOutside, true)
    window.removeEventListener('keydown', this.pressedKey)
    window.removeEventListener('resize', this.placeUnderButton)
  }

  isDown(): boolean {
    return !open.has(this.root)
  }

  addEventListener(type: string, listener: EventListener, capture?: boolean): void {
    this.root.addEventListener(type, listener, capture)
  }

  /** Raises an event that has the fields in its `detail` and on itself. False when it was cancelled. */
  emit(
    type: string,
    fields: object = {},
    { on = this.root, bubbles, cancelable }: EmitOptions = {},
  ): boolean {
    const event = new CustomEvent(type, { detail: fields, bubbles, cancelable })
    for (const [name, value] of Object.entries(fields)) Object.defineProperty(event, name, { value })
    return on.dispatchEvent(event)
  }

  /** Takes the palette out of the page, for a button that is gone for good. */
  remove(): void {
    this.popDown()
    this.root.remove()
  }

  static closeAll(): void {
    for (const palette of open.values()) palette.popDown()
  }

  private setVisible(visible: boolean) {
    for (const part of [this.root, this.contentBox]) part.style.visibility = visible ? 'visible' : 'hidden'
    this.root.classList.toggle('palette-open', visible)
    this.invoker.setAttribute('aria-expanded', String(visible))
  }

  /** Who uses the keyboard goes on from the button. */
  private giveFocusBack() {
    const focused = document.activeElement as HTMLElement | null
    if (!focused || !this.root.contains(focused)) return
    if (focused.matches(':focus-visible')) this.invoker.focus()
    else focused.blur()
  }

  /** Only a changed picture is copied: pages colour the header, or blank it. */
  private copyPicture() {
    const { backgroundImage } = getComputedStyle(this.invoker)
    if (backgroundImage === this.picture) return
    this.picture = backgroundImage
    this.header.style.backgroundImage = backgroundImage
  }

  private placeUnderButton = () => {
    const button = this.invoker.getBoundingClientRect()
    const { offsetWidth: width } = this.root
    const middle = button.left + button.width / 2
    const left = Math.max(8, Math.min(middle - width / 2, document.documentElement.clientWidth - width - 8))
    const top = button.bottom + 10
    this.root.style.left = `${left}px`
    this.root.style.top = `${top}px`
    this.root.style.maxHeight = `calc(100% - ${top + 8}px)`
    this.root.style.setProperty('--pointer', `${middle - left}px`)
  }

  private pressedOutside = (press: Event) => {
    const { target } = press
    if (!this.autoPopDown || !(target instanceof Element)) return
    if (this.root.contains(target) || this.invoker.contains(target)) return
    // A tour walks through open palettes.
    if (target.closest('.driver-popover, .driver-overlay')) return
    closingPress = press
    window.addEventListener('pointerdown', () => (closingPress = null), { capture: true, once: true })
    this.popDown()
  }

  private pressedKey = ({ key }: KeyboardEvent) => {
    if (key !== 'Escape' || document.querySelector('.driver-popover')) return
    this.popDown()
  }
}
