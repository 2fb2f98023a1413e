import type { Book, Contents } from '@likecoin/epub-ts'
import { parseAddress } from 'vorla-web/kit/web'

/** A link on the open page, to lie over it. */
export interface Link {
  name: string
  /** A place in the book. */
  target: string
  /** Where it can be pressed, the largest part last, on top: a link may go on in the next line. */
  parts: { x: number; y: number; width: number; height: number }[]
}

const targets = new WeakMap<Element, string>()

/**
 * Links into the book are followed from outside its pages. These are frames that run no scripts: there, Safari
 * tells nobody of a press, and opens an address that leads nowhere.
 */
export function takeLinks(epub: Book, { document, sectionIndex }: Contents): void {
  const chapter = new URL(epub.spine.get(sectionIndex)!.url!, location.origin)
  for (const link of document.querySelectorAll<HTMLElement>('a[href]')) {
    const address = parseAddress(link.getAttribute('href')!, chapter)
    if (address?.origin !== location.origin) continue
    const { color, textDecoration } = getComputedStyle(link)
    Object.assign(link.style, { color, textDecoration })
    link.removeAttribute('href')
    const target = epub.path!.relative(address.pathname + address.hash)
    if (epub.spine.get(target)) targets.set(link, target)
  }
}

export function linksOn(area: HTMLElement, chapters: Contents[]): Link[] {
  const page = area.getBoundingClientRect()
  return chapters.flatMap(({ document, window }) => {
    const frame = window.frameElement!.getBoundingClientRect()
    const [left, top] = [frame.x - page.x, frame.y - page.y]
    return [...document.querySelectorAll('a')].flatMap((link) => {
      const target = targets.get(link)
      if (!target) return []
      const parts = [link, ...link.querySelectorAll('img, svg')]
        .flatMap((part) => [...part.getClientRects()])
        .map(({ x, y, width, height }) => ({ x: x + left, y: y + top, width, height }))
        .filter(({ x, width, height }) => width * height > 0 && x >= 0 && x < page.width)
        .sort((one, other) => one.width * one.height - other.width * other.height)
      return parts.length > 0 ? [{ name: nameOf(link), target, parts }] : []
    })
  })
}

const nameOf = (link: HTMLElement) => link.textContent.trim() || link.querySelector('img')?.alt || link.title
