import { expect, it } from 'vitest'
import { shippedFigures } from './dataset'
import { boundsOf, centred, room, sameSilhouette } from './figure'
import { area } from './outline'
import { readPuzzle } from './puzzles'

const stored = shippedFigures.flatMap(({ tangrams }) => tangrams)
const figures = stored.map(({ name, targetTans }) => ({ name, figure: readPuzzle(name, targetTans)?.figure }))
const wrong = (isRight: (figure: (typeof stored)[number]) => boolean) =>
  stored.filter((figure) => !isRight(figure)).map(({ name }) => name)

it('each has its seven pieces in order', () => {
  const order = ({ targetTans }: (typeof stored)[number]) =>
    String(targetTans.map(({ tanType }) => Math.min(tanType, 4)))
  expect(wrong((figure) => order(figure) === '0,0,1,2,2,3,4')).toEqual([])
})

it('their corners are exact', () => {
  const isExact = (number: number) => Number.isInteger(number * 2)
  expect(
    wrong(({ targetTans }) => targetTans.every(({ anchor: { x, y } }) => [...x, ...y].every(isExact))),
  ).toEqual([])
})

it('each is one silhouette of the right size', () => {
  for (const { name, figure } of figures) {
    expect(figure, name).toBeTruthy()
    expect(figure!.outline.reduce((sum, walk) => sum + area(walk), 0)).toBeCloseTo(576)
    const { width, height } = boundsOf(figure!.outline[0]!)
    expect(Math.max(width, height), name).toBeLessThan(room)
  }
})

it('no name and no silhouette comes twice', () => {
  expect(new Set(stored.map(({ name }) => name)).size).toBe(stored.length)
  const lying = figures.map(({ name, figure }) => ({ name, figure: centred(figure!) }))
  const twice = lying.flatMap(({ name, figure }, place) =>
    lying
      .slice(0, place)
      .filter((other) => sameSilhouette(other.figure, figure))
      .map((other) => `${name} = ${other.name}`),
  )
  expect(twice).toEqual([])
})
