interface EmitOptions {
  /** Where the event is raised; the palette's own element if left out. */
  on?: EventTarget
  bubbles?: boolean
  cancelable?: boolean
}

const open = new Set<Palette>()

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
  private readonly title = document.createElement('span')
  private readonly content = document.createElement('div')
  private picture = ''

  constructor(invoker: HTMLElement, primaryText?: string | null, ..._unused: unknown[]) {
    this.invoker = invoker
    this.root.className = 'palette'
    this.header.className = 'palette-invoker'
    this.title.className = 'palette-title'
    this.content.className = 'palette-content'
    this.header.append(this.title)
    this.root.append(this.header, this.content)
    this.setTitle(primaryText ?? '')
    this.show(false)
    document.body.append(this.root)

    invoker.setAttribute('aria-haspopup', 'true')
    invoker.addEventListener('click', () => {
      if (!this.isDown()) return this.popDown()
      const byKeyboard = invoker.matches(':focus-visible')
      this.popUp()
      if (byKeyboard) this.content.querySelector<HTMLElement>('button, input, textarea, select')?.focus()
    })
    new MutationObserver(() => this.copyPicture()).observe(invoker, { attributeFilter: ['class', 'style'] })
    this.copyPicture()
  }

  getPalette(): HTMLElement {
    return this.root
  }

  setContent(elements: Node[]): void {
    this.content.replaceChildren(...elements)
  }

  setTitle(text: string): void {
    this.title.textContent = text
    this.root.classList.toggle('palette-untitled', !text)
  }

  popUp(): void {
    if (!this.isDown() || (this.invoker as HTMLButtonElement).disabled) return
    for (const other of open) if (other.autoPopDown) other.popDown()
    open.add(this)
    this.copyPicture()
    this.place()
    this.show(true)
    window.addEventListener('pointerdown', this.pressed, true)
    window.addEventListener('keydown', this.typed)
    window.addEventListener('resize', this.place)
  }

  popDown(): void {
    if (!open.delete(this)) return
    if (this.root.contains(document.activeElement)) (document.activeElement as HTMLElement).blur()
    this.show(false)
    window.removeEventListener('pointerdown', this.pressed, true)
    window.removeEventListener('keydown', this.typed)
    window.removeEventListener('resize', this.place)
  }

  isDown(): boolean {
    return !open.has(this)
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
    for (const palette of open) palette.popDown()
  }

  private show(visible: boolean) {
    for (const part of [this.root, this.content]) part.style.visibility = visible ? 'visible' : 'hidden'
    this.root.classList.toggle('palette-open', visible)
    this.invoker.setAttribute('aria-expanded', String(visible))
  }

  /** Only a changed picture is copied: pages colour the header, or blank it. */
  private copyPicture() {
    const { backgroundImage } = getComputedStyle(this.invoker)
    if (backgroundImage === this.picture) return
    this.picture = backgroundImage
    this.header.style.backgroundImage = backgroundImage
  }

  private place = () => {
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

  private pressed = ({ target }: Event) => {
    if (!this.autoPopDown || !(target instanceof Element)) return
    if (this.root.contains(target) || this.invoker.contains(target)) return
    // A tour walks through open palettes.
    if (!target.closest('.driver-popover, .driver-overlay')) this.popDown()
  }

  private typed = ({ key }: KeyboardEvent) => {
    if (key !== 'Escape' || document.querySelector('.driver-popover')) return
    this.popDown()
    this.invoker.focus()
  }
}
