import { keepFocusInside } from './focus'
import { say } from './texts'

export interface DialogOptions {
  content: HTMLElement
  width?: string
  height?: string
  background?: string
  /** A cross at the top right. */
  closeButton?: boolean
  /** Whether a press beside it closes it, for boxes in which nothing can be lost. So does Escape, as with a cross. */
  closeOutside?: boolean | (() => boolean)
  onShown?(): void
  onClosed?(result?: unknown): void
}

export interface Dialog {
  close(result?: unknown): void
  readonly open: boolean
}

/** A box in the middle of the page; what lies behind it waits. */
export function dialog(options: DialogOptions): Dialog {
  const { content, width = 'auto', height = 'auto', background = '', closeButton = true } = options
  const focusedBefore = document.activeElement
  const cover = document.createElement('div')
  cover.className = 'dialog-backdrop'
  const box = document.createElement('div')
  box.className = 'dialog'
  box.setAttribute('role', 'dialog')
  box.setAttribute('aria-modal', 'true')
  box.tabIndex = -1
  Object.assign(box.style, { width, height, background })
  box.append(content)
  cover.append(box)

  const shown: Dialog = {
    get open() {
      return cover.isConnected
    },
    close(result) {
      if (!cover.isConnected) return
      cover.remove()
      if (focusedBefore instanceof HTMLElement) focusedBefore.focus()
      options.onClosed?.(result)
    },
  }

  if (closeButton) {
    const cross = document.createElement('button')
    cross.type = 'button'
    cross.className = 'dialog-close'
    cross.ariaLabel = say('close')
    cross.onclick = () => shown.close()
    box.append(cross)
  }
  const closesOutside = () =>
    typeof options.closeOutside === 'function' ? options.closeOutside() : options.closeOutside
  cover.addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && (closeButton || closesOutside())) shown.close()
    if (event.key === 'Tab') keepFocusInside(box, event)
  })
  cover.addEventListener('click', ({ target }) => {
    if (target === cover && closesOutside()) shown.close()
  })
  // The keyboard stays with the box.
  cover.addEventListener('mousedown', (event) => event.target === cover && event.preventDefault())
  document.body.append(cover)
  box.focus()
  options.onShown?.()
  return shown
}
