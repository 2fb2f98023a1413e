import { describe, expect, it } from 'vitest'
import { defaultTemplates, type PictureItem, type Point, type Stroke } from './library'
import {
  isTraced,
  placesBetween,
  reach,
  startTracing,
  toleranceOf,
  tracedLines,
  writtenAfter,
  type Tracing,
} from './tracing'

const mouse = toleranceOf(false, 800, 3)
const finger = toleranceOf(true, 800, 3)
const models = defaultTemplates.flatMap(({ images }) => images as PictureItem[])
const modelOf = (name: string) => models.find(({ image }) => image === `icons/${name}.svg`)!.starts!
const down: Stroke[] = [{ x: 50, y: 50, path: [54, 58, 62].map((y) => ({ x: 50, y })) }]

/** Sets the pen down for each stroke and goes along it, as the page follows a hand. */
function trace(strokes: readonly Stroke[], hand: (way: readonly Point[]) => Point[], tolerance = mouse) {
  return strokes.reduce<Tracing>((tracing, stroke) => {
    let last: Point | null = null
    for (const place of hand([stroke, ...stroke.path])) {
      tracing = placesBetween(last ?? place, place).reduce((t, pen) => reach(t, pen, tolerance), tracing)
      last = place
    }
    return tracing
  }, startTracing(strokes))
}

function trembling(most: number) {
  let seed = 7
  const chance = () => (seed = (seed * 16807) % 2147483647) / 2147483647
  const beside = (value: number) => value + (chance() - 0.5) * 2 * most
  return (way: readonly Point[]) => way.map(({ x, y }) => ({ x: beside(x), y: beside(y) }))
}

/** Sways from one edge of the drawn line to the other, rounds off the corners, and goes on a little at the end. */
function swaying(most: number) {
  let time = 0
  return (way: readonly Point[]) => {
    const [before, end] = way.slice(-2) as [Point, Point?]
    const beyond = end ? [{ x: 2 * end.x - before.x, y: 2 * end.y - before.y }] : []
    return [...way, ...beyond].map(({ x, y }) => {
      time += 0.3
      return { x: x + most * Math.cos(time), y: y + 0.7 * most * Math.sin(1.3 * time) }
    })
  }
}

describe('a child can write every model', () => {
  it.each([
    ['with a steady hand', trembling(0), mouse],
    ['with a trembling mouse', trembling(1.5), mouse],
    ['with a mouse that sways', swaying(2.5), mouse],
    ['with a finger', swaying(6), finger],
  ])('%s', (_, hand, tolerance) => {
    const stuck = models.filter(({ starts }) => !isTraced(trace(starts!, hand, tolerance)))
    expect(stuck.map(({ image }) => image)).toEqual([])
  })

  it.each(['lower-a', 'lower-l', 'upper-s', 'figure-circle'])(
    '%s so quickly that points are missed',
    (name) => {
      const seen = (way: readonly Point[]) => way.filter((_, at) => at % 3 === 0 || at === way.length - 1)
      expect(isTraced(trace(modelOf(name), seen))).toBe(true)
    },
  )
})

describe('the next point', () => {
  const begun = reach(startTracing(down), { x: 50, y: 54 }, mouse)

  it.each([
    ['on the way', { x: 50, y: 58 }, true],
    ['a little to the right', { x: 51, y: 58 }, true],
    ['a little to the left', { x: 49, y: 58 }, true],
    ['across the way', { x: 54, y: 55 }, false],
    ['too far away', { x: 50, y: 68 }, false],
  ])('%s', (_, pen, reached) => {
    expect(reach(begun, pen, mouse).index).toBe(reached ? 2 : 1)
  })

  it('is a dot after the stroke of an "i"', () => {
    const dotless = { strokes: modelOf('lower-i'), start: 1, index: 0 }
    expect(isTraced(reach(dotless, { x: 101, y: 77 }, mouse))).toBe(true)
  })
})

it('draws what is traced along the model, not where the hand has trembled', () => {
  const tracing = trace(down, trembling(1.5))
  expect(tracedLines(tracing)).toEqual([[50, 54, 58, 62].map((y) => expect.objectContaining({ x: 50, y }))])
})

it('shows one stroke after the other, and waits before it is the child’s turn', () => {
  const strokes = [...down, { x: 10, y: 10, path: [] }]
  const at = (steps: number) => writtenAfter(strokes, steps * 70, 70)
  expect(at(1.5)).toMatchObject({ pen: { x: 50, y: 56 }, ended: false })
  expect(at(5).lines).toHaveLength(1)
  expect(at(6.5)).toMatchObject({ pen: { x: 10, y: 10 }, ended: false })
  expect([at(16.5).ended, at(17.5).ended]).toEqual([false, true])
})
