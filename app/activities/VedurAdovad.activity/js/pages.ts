import type { Location } from '@likecoin/epub-ts'
import type { OpenBook } from './book'
import { placeOn } from './reading'

export interface Pages {
  /** Only one at a time, however fast the presses come. */
  turn(way: 'next' | 'previous'): void
  /** A place or an address in the book; the first page without one. */
  goTo(target?: string): void
  /** Fills its area again. */
  fit(): void
  close(): void
}

interface Reader {
  place: string | undefined
  onPlace(place: string): void
  /** Keys and fingers on the page, which is a frame of its own. */
  onTurn(way: 'next' | 'previous'): void
}

const keys: Record<string, 'next' | 'previous'> = { ArrowLeft: 'previous', ArrowRight: 'next' }
/** In pixels: a finger that moves less only touches. */
const swipe = 40

export async function showPages({ epub }: OpenBook, area: HTMLElement, reader: Reader): Promise<Pages> {
  const { EpubCFI } = await import('@likecoin/epub-ts')
  const { compare } = new EpubCFI()
  const size = () => ({ width: area.clientWidth, height: area.clientHeight })
  const rendition = epub.renderTo(area, { ...size(), gap: 40, minSpreadWidth: 700 })
  let { place } = reader
  let touchedAt = { x: 0, y: 0 }
  let turning = false

  const display = (target?: string) =>
    rendition.display(target).catch((error: unknown) => {
      console.warn('There is no such page:', target, error)
      return rendition.display()
    })

  rendition.on('relocated', ({ start, end }: Location) => {
    place = placeOn({ start: start.cfi, end: end.cfi }, place, compare)
    reader.onPlace(place)
  })
  rendition.on('keydown', ({ key }: KeyboardEvent) => keys[key] && reader.onTurn(keys[key]))
  rendition.on('touchstart', ({ changedTouches }: TouchEvent) => {
    const { screenX: x, screenY: y } = changedTouches[0]!
    touchedAt = { x, y }
  })
  rendition.on('touchend', ({ changedTouches }: TouchEvent) => {
    const { screenX, screenY } = changedTouches[0]!
    const way = screenX - touchedAt.x
    const isSideways = Math.abs(way) > Math.max(swipe, Math.abs(screenY - touchedAt.y))
    if (isSideways) reader.onTurn(way < 0 ? 'next' : 'previous')
  })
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
      if (width > 0) rendition.resize(width, height, place)
    },
    close: () => epub.destroy(),
  }
}
