import type { Contents, Location } from '@likecoin/epub-ts'
import type { OpenBook } from './book'
import { linksOn, takeLinks, type Link } from './links'
import { placeOn } from './reading'
import { followSwipes, type Way } from './swipes'

export interface Pages {
  /** Only one at a time, however fast the presses come. */
  turn(way: Way): void
  /** A place or an address in the book; the first page without one. */
  goTo(target?: string): void
  /** Fills its area again. */
  fit(): void
  close(): void
}

interface Reader {
  place: string | undefined
  onPlace(place: string): void
  /** The links on the page that lies open now. */
  onLinks(links: Link[]): void
  /** Keys and fingers on the page, which is a frame of its own. */
  onTurn(way: Way): void
}

const keys: Record<string, Way> = { ArrowLeft: 'previous', ArrowRight: 'next' }

export async function showPages({ epub }: OpenBook, area: HTMLElement, reader: Reader): Promise<Pages> {
  const { EpubCFI } = await import('@likecoin/epub-ts')
  const { compare } = new EpubCFI()
  const size = () => ({ width: area.clientWidth, height: area.clientHeight })
  const rendition = epub.renderTo(area, { ...size(), gap: 40, minSpreadWidth: 700 })
  let { place } = reader
  let turning = false

  const display = (target?: string) =>
    rendition.display(target).catch((error: unknown) => {
      console.warn('There is no such page:', target, error)
      return rendition.display()
    })

  const showLinks = () => reader.onLinks(linksOn(area, rendition.getContents()))

  rendition.hooks.content.register((chapter: Contents) => takeLinks(epub, chapter))
  rendition.on('relocated', ({ start, end }: Location) => {
    place = placeOn({ start: start.cfi, end: end.cfi }, place, compare)
    reader.onPlace(place)
    showLinks()
  })
  rendition.on('keydown', ({ key }: KeyboardEvent) => keys[key] && reader.onTurn(keys[key]))
  const { touchstart, touchend } = followSwipes(reader.onTurn)
  rendition.on('touchstart', touchstart)
  rendition.on('touchend', touchend)
  await display(place)

  return {
    async turn(way) {
      if (turning) return
      turning = true
      const before = place
      await (way === 'next' ? rendition.next() : rendition.prev()).catch(() => display(before))
      turning = false
    },
    goTo: (target) => void display(target),
    fit() {
      const { width, height } = size()
      if (width === 0) return
      rendition.resize(width, height, place)
      showLinks()
    },
    close: () => epub.destroy(),
  }
}
