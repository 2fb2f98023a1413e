import { describe, expect, test } from 'vitest'
import { homeLayout, nextPage, pageAt, previousPage, type Page, type Point } from './layout.ts'

const small = { width: 640, height: 425 }
const middle = { width: 1024, height: 708 }
const large = { width: 1920, height: 1025 }

const rounded = (points: Point[]) => points.map(({ x, y }) => [+x.toFixed(1), +y.toFixed(1)])

test.each([
  [small, 0, 'ring'],
  [small, 14, 'ring'],
  [small, 15, 'pages'],
  [middle, 28, 'ring'],
  [middle, 29, 'spiral'],
  [middle, 53, 'spiral'],
  [middle, 54, 'pages'],
  [large, 43, 'ring'],
  [large, 44, 'spiral'],
  [large, 112, 'spiral'],
  [large, 113, 'pages'],
])('in %o, %i favourites make a %s', (area, count, kind) => {
  expect(homeLayout(count, area).kind).toBe(kind)
})

test('the ring begins at the top and goes clockwise', () => {
  const layout = homeLayout(4, small)
  expect(layout.kind === 'ring' && rounded(layout.positions)).toEqual([
    [292.5, 27.5],
    [450, 185],
    [292.5, 342.5],
    [135, 185],
  ])
})

test('the spiral winds outward from above the owner', () => {
  const layout = homeLayout(30, middle)
  expect(layout.kind === 'spiral' && rounded(layout.positions.slice(0, 3))).toEqual([
    [484.5, 186],
    [557.9, 198.4],
    [615.4, 244.8],
  ])
})

describe('pages', () => {
  const pages = { slots: 13, favorites: 30 }
  const shown = ({ first, count }: Page) => [first, first + count - 1]

  test.each([
    [small, 13],
    [middle, 24],
    [{ width: 100, height: 100 }, 4],
  ])('a view of %o has %i slots', (area, slots) => {
    const layout = homeLayout(60, area)
    expect(layout.kind === 'pages' && layout.slots.length).toBe(slots)
  })

  test('there and back', () => {
    const first = pageAt(0, pages)
    const second = nextPage(first, pages)
    const last = nextPage(second, pages)
    const before = previousPage(last, pages)
    expect([first, second, last, before, previousPage(before, pages)].map(shown)).toEqual([
      [0, 10],
      [11, 20],
      [19, 29],
      [7, 16],
      [0, 10],
    ])
    expect(nextPage(last, pages)).toEqual(last)
    expect([first, second, last].map(({ previous, next }) => [previous, next])).toEqual([
      [false, true],
      [true, true],
      [true, false],
    ])
  })

  test('a page stays near its place in a window of another size', () => {
    const second = nextPage(pageAt(0, pages), pages)
    const wider = pageAt(second.start, { ...pages, slots: 21 })
    expect(shown(wider)).toEqual([11, 29])
    expect(pageAt(wider.start, pages)).toEqual(second)
  })
})
