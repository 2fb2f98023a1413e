export interface FullScreenOptions {
  /** What becomes of the toolbar: gone; transparent or hidden in its place; the content laid over it. */
  toolbar?: 'hide' | 'clear' | 'keep-place' | 'cover'
  /** What moves up to the top of the page. */
  content?: string | HTMLElement
  /** Raises the window's "resize" each time, for pages that measure themselves. */
  resize?: boolean
  onChange?(full: boolean): void
}

export interface FullScreen {
  enter(): void
  leave(): void
  readonly full: boolean
}

const whileFull = {
  hide: ['display', 'none'],
  clear: ['opacity', '0'],
  'keep-place': ['visibility', 'hidden'],
  cover: ['z-index', '0'],
} as const

/** Lets `fullscreen-button` give the whole page to the content, and `unfullscreen-button` take it back. */
export function fullScreen(options: FullScreenOptions = {}): FullScreen {
  const { toolbar = 'hide', content = 'canvas', resize = false, onChange } = options
  const byId = (id: string) => document.getElementById(id)
  const leaveButton = byId('unfullscreen-button')
  let full = false

  function change(next: boolean) {
    if (next === full) return
    full = next
    document.documentElement.classList.toggle('fullscreen', full)
    const bar = byId('main-toolbar')
    const [property, value] = whileFull[toolbar]
    if (bar) {
      bar.style.setProperty(property, full ? value : '')
      bar.inert = full // no stop button that can't be seen
    }
    const area = typeof content === 'string' ? byId(content) : content
    if (area) Object.assign(area.style, full ? { top: '0', height: '100%' } : { top: '', height: '' })
    if (leaveButton) leaveButton.style.visibility = full ? 'visible' : 'hidden'
    onChange?.(full)
    if (resize) setTimeout(() => window.dispatchEvent(new Event('resize')))
  }

  const screen: FullScreen = {
    enter: () => change(true),
    leave: () => change(false),
    get full() {
      return full
    },
  }
  byId('fullscreen-button')?.addEventListener('click', screen.enter)
  leaveButton?.addEventListener('click', screen.leave)
  return screen
}
