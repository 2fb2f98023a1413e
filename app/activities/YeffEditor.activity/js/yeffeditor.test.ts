import { colors } from 'vorla-web/colors'
import { describe, expect, it } from 'vitest'
import { discAt, fitted, freshLayout, fromSaved, moveTo, toSaved } from './layout'
import { difference, spiral } from './spiral'

describe.each([
  [1366, 713],
  [1200, 745],
  [2560, 1000],
  [1024, 545],
  [390, 789],
  [320, 320],
])('on a canvas of %i × %i', (width, height) => {
  const { scale, places } = spiral(width, height)

  it('shows every disc whole, and none on another', () => {
    expect(places).toHaveLength(colors.length)
    const reach = 27 * scale
    for (const [index, { x, y }] of places.entries()) {
      expect(x > reach && x < width - reach && y > reach && y < height - reach).toBe(true)
      for (const other of places.slice(index + 1)) {
        expect(Math.hypot(other.x - x, other.y - y)).toBeGreaterThan(2 * reach)
      }
    }
  })
})

it('tells alike colours from others', () => {
  const pairs = [
    ['#FF0000', '#FF2200'],
    ['#FF0000', '#FFDDDD'],
    ['#FF0000', '#00B000'],
    ['#FF0000', '#00FF00'],
    ['#0000FF', '#FF8800'],
  ] as const
  expect(pairs.map(([stroke, fill]) => difference({ stroke, fill }))).toEqual([0, 1, 2, 3, 2])
})

it('keeps a moved disc where it was, in any window', () => {
  const layout = freshLayout(1200, 800)
  const moved = moveTo(
    layout,
    layout.discs.find(({ number }) => number === 12)!,
    { x: 600, y: 2000 },
  )
  const reopened = fitted(fromSaved(toSaved(moved)), 300, 400)
  expect(reopened.discs).toHaveLength(colors.length)
  expect(discAt(reopened, { x: 150, y: 398 }, 4)).toMatchObject({ number: 12, x: 150, y: 400 })
  expect(reopened.discs.filter(({ number }) => number !== 12)).toEqual(
    freshLayout(300, 400).discs.filter(({ number }) => number !== 12),
  )
})

it('stores discs in the order in which they came, whichever lies on top', () => {
  const [size, ...discs] = toSaved(freshLayout(1200, 800))
  const opened = fromSaved([size, ...discs.toReversed()])
  const moved = moveTo(opened, opened.discs[3]!, { x: 100, y: 100 })
  expect(moved.discs.at(-1)!.number).toBe(opened.discs[3]!.number)
  const order = toSaved(fitted(moved, 300, 400)).flatMap((disc) => ('num' in disc ? disc.num : []))
  expect(order).toEqual(discs.map(({ num }) => num).toReversed())
})

it('refuses what is no layout', () => {
  const [size, disc] = toSaved(freshLayout(1200, 800))
  const broken = [
    {},
    [],
    [{ x: 0, y: 0 }],
    [size, { ...disc!, num: '180' }],
    [size, { ...disc!, fill: 'url(x)' }],
  ]
  for (const saved of broken) expect(() => fromSaved(saved)).toThrow()
})
