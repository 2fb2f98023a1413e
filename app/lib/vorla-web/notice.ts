import { say } from './texts'

export interface NoticeOptions {
  /** Address of a picture before the text. */
  icon?: string
  ms?: number
  /** Takes the place of the short notices on view. */
  replace?: boolean
}

/** When a class comes in, its notices must not cover the page. */
const most = 3

/** A short notice at the bottom right. Texts are shown as they are, never as markup. */
export function notice(content: string | HTMLElement, options: NoticeOptions = {}): void {
  const { icon, ms = 3000, replace = false } = options
  const list = noticeList()
  // How far something is, and what can be taken back, stay as long as they need.
  const passing = [...list.children].filter((old) => !old.querySelector('progress, .take-back'))
  for (const old of passing.reverse().slice(replace ? 0 : most - 1)) old.remove()
  const box = document.createElement('div')
  box.className = 'notice'
  if (icon) {
    const picture = new Image()
    picture.src = icon
    picture.alt = ''
    box.append(picture)
  }
  box.append(content)
  list.append(box)
  setTimeout(() => box.remove(), ms)
}

/** Long enough to see that something is gone. */
const timeToTakeBack = 10_000

/** Something was thrown away at once: for a while, a slip of the finger can be taken back. Returns what ends the offer. */
export function offerBack(bringBack: () => void): () => void {
  const button = document.createElement('button')
  Object.assign(button, { type: 'button', className: 'take-back', textContent: say('takeBack') })
  notice(button, { ms: timeToTakeBack })
  const end = () => button.closest('.notice')?.remove()
  button.addEventListener('click', () => {
    end()
    bringBack()
  })
  return end
}

export interface Progress {
  /** From 0 to 1. */
  show(part: number): void
  close(): void
}

/** Shows how far something is that takes a while. */
export function showProgress(what: string): Progress {
  const bar = Object.assign(document.createElement('progress'), { value: 0, ariaLabel: what })
  const box = document.createElement('div')
  box.className = 'notice'
  box.append(what, bar)
  noticeList().append(box)
  return { show: (part) => (bar.value = part), close: () => box.remove() }
}

function noticeList(): HTMLElement {
  const present = document.querySelector<HTMLElement>('.notices')
  if (present) return present
  const list = document.createElement('div')
  list.className = 'notices'
  list.setAttribute('role', 'status')
  document.body.append(list)
  return list
}
