/** Where the favourites stand around the owner of the home view, in pixels from the view's corner. */

export interface Area {
  width: number
  height: number
}

export interface Point {
  x: number
  y: number
}

export const iconSize = 55
const pitch = iconSize * 1.1

/** What encircles the owner: all favourites, or a ring of slots that shows them page by page. */
export type HomeLayout = { kind: 'ring' | 'spiral'; positions: Point[] } | { kind: 'pages'; slots: Point[] }

export function homeLayout(count: number, area: Area): HomeLayout {
  const round = 2 * Math.PI * radius(area)
  if (round / count >= 1.1 * pitch) return { kind: 'ring', positions: ring(count, area) }
  const positions = spiral(count, area)
  if (hasRoomForSpiral(positions, area)) return { kind: 'spiral', positions }
  return { kind: 'pages', slots: ring(slotCount(round), area) }
}

const radius = ({ width, height }: Area) => Math.max(10, Math.min(width, height) / 2 - iconSize)

/** The first stands straight above the centre, the others follow clockwise. */
function ring(count: number, area: Area): Point[] {
  const distance = radius(area)
  return Array.from({ length: count }, (_, index) => {
    const angle = (2 * Math.PI * index) / count - Math.PI / 2
    return {
      x: area.width / 2 + distance * Math.cos(angle) - iconSize / 2,
      y: area.height / 2 + distance * Math.sin(angle) - iconSize / 2,
    }
  })
}

function spiral(count: number, area: Area): Point[] {
  const spacing = iconSize * Math.SQRT2 * 0.89
  let distance = pitch * 2.2
  let angle = Math.PI
  return Array.from({ length: count }, () => {
    const perTurn = (2 * Math.PI * distance) / spacing
    distance += (1.3 * spacing) / perTurn
    const point = {
      x: area.width / 2 - iconSize / 2 + distance * Math.sin(angle),
      y: area.height / 2 - iconSize / 2 + distance * Math.cos(angle),
    }
    angle -= (2 * Math.PI) / perTurn
    return point
  })
}

const hasRoomForSpiral = (positions: Point[], { width, height }: Area) =>
  positions.every(({ x, y }) => x >= 0 && y >= 0 && x + iconSize <= width && y + iconSize <= height - 5)

/** The last slot stays empty: it shows where the ring of pages begins and ends. */
function slotCount(round: number): number {
  let count = Math.floor(round / pitch)
  while (round / count <= 1.18 * 1.1 * pitch) count--
  return Math.max(count, 3) + 1
}

/** One page of favourites in the slots of the ring; the buttons to its neighbours take a slot each. */
export interface Page {
  /** Kept while the window changes its size, so that the view stays near its page. */
  start: number
  first: number
  count: number
  previous: boolean
  next: boolean
}

interface Pages {
  slots: number
  favorites: number
}

export const previousSlot = 0
export const nextSlot = (slots: number) => slots - 2

export function pageAt(start: number, pages: Pages): Page {
  if (start === 0) return firstPage(pages)
  return start + pages.slots - 1 >= pages.favorites ? { ...lastPage(pages), start } : middlePage(start, pages)
}

export function nextPage(page: Page, pages: Pages): Page {
  const start = page.start + pages.slots - 3
  if (start >= pages.favorites) return page
  if (page.start === 0) return middlePage(pages.slots - 2, pages)
  return start + pages.slots - 1 > pages.favorites ? lastPage(pages) : middlePage(start, pages)
}

export function previousPage(page: Page, pages: Pages): Page {
  const start = page.start - (pages.slots - 1)
  return start < 0 ? firstPage(pages) : middlePage(start, pages)
}

const firstPage = ({ slots, favorites }: Pages): Page => ({
  start: 0,
  first: 0,
  count: Math.min(slots - 2, favorites),
  previous: false,
  next: slots - 2 < favorites,
})

const middlePage = (start: number, { slots, favorites }: Pages): Page => ({
  start,
  first: start,
  count: Math.min(slots - 3, favorites - start),
  previous: true,
  next: start + slots - 3 < favorites,
})

const lastPage = ({ slots, favorites }: Pages): Page => {
  const first = favorites - slots + 2
  return { start: first, first, count: slots - 2, previous: true, next: false }
}
