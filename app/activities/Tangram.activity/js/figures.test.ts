/*
 * Holds the shipped figures to what the rest of the program relies on: their numbering,
 * translatable names, order of pieces, exact coordinates, size, and silhouettes that differ. The
 * data is read once through readPuzzle, and the tests share the result.
 */
import { expect, it } from 'vitest'
import texts from '../locales/en.json'
import { shippedFigures } from './dataset'
import { boundsOf, room, sameSilhouette } from './figure'
import { area } from './outline'
import { readPuzzle } from './puzzles'

const stored = shippedFigures.flatMap(({ tangrams }) => tangrams)
/**
 * A figure that can't be read stays in the list as undefined, so that a test can report it by
 * name.
 */
const figures = stored.map(({ name, targetTans }) => ({ name, figure: readPuzzle(name, targetTans)?.figure }))

it('there are 162 in seven categories', () => {
  const counts = shippedFigures.map(({ id, name, tangrams }) => [id, name, tangrams.length])
  expect(counts).toEqual([
    [1, 'Animals', 24],
    [2, 'Letters, Numbers, Signs', 40],
    [3, 'People', 21],
    [4, 'Geometrical', 21],
    [5, 'Usual Objects', 24],
    [6, 'Boats', 16],
    [7, 'Miscellaneous', 16],
  ])
})

it('each has its own number, and a name that can be translated', () => {
  shippedFigures.forEach(({ id, tangrams }) =>
    expect(tangrams.map((figure) => figure.id)).toEqual(tangrams.map((_, place) => `${id}#${place + 1}`)),
  )
  // Categories and figures share one set of translation keys, such as "DataUsualObjects" for
  // "Usual Objects"; without a text, nameOf would show the name untranslated.
  const names = [...shippedFigures, ...stored].map(({ name }) => name)
  expect(new Set(names).size).toBe(names.length)
  expect(names.filter((name) => !(`Data${name.replaceAll(' ', '')}` in texts))).toEqual([])
})

it('each has its seven pieces in order, with exact places', () => {
  // Halves are allowed, since turning by 45° divides by √2 and so halves a coefficient.
  const isExact = (number: number) => Number.isInteger(number * 2)
  for (const { name, targetTans } of stored) {
    // Types 4 and 5 are the parallelogram and its mirror image, so either may come last.
    expect(targetTans.map(({ tanType }) => Math.min(tanType, 4)).join(), name).toBe('0,0,1,2,2,3,4')
    expect(targetTans.flatMap(({ anchor: { x, y } }) => [...x, ...y]).every(isExact), name).toBe(true)
  }
})

it('each is one silhouette of the right size', () => {
  for (const { name, figure } of figures) {
    expect(figure, name).toBeTruthy()
    expect(
      figure!.outline.reduce((sum, walk) => sum + area(walk), 0),
      name,
    ).toBeCloseTo(576)
    const { width, height } = boundsOf(figure!.outline[0]!)
    expect(Math.max(width, height), name).toBeLessThan(room)
  }
})

it('no silhouette comes twice', () => {
  const twice = figures.flatMap(({ name, figure }, place) =>
    figures
      .slice(0, place)
      .filter((other) => sameSilhouette(other.figure!, figure!))
      .map((other) => `${name} = ${other.name}`),
  )
  expect(twice).toEqual([])
})
