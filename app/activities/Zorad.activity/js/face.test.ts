/*
 * Checks the geometry of the eyes and the swing of the lips as plain numbers, without a canvas;
 * the mouth is fed back into moveMouth step by step.
 */
import { expect, test } from 'vitest'
import { eyesOf, pupilOffset } from './face'
import { moveMouth } from './mouth'

test.each([
  [1, [400]],
  [2, [275.56, 524.44]],
  [3, [213.33, 400, 586.67]],
])('%i eyes stand in a row', (count, places) => {
  const { centres } = eyesOf(count, 800, 600)
  centres.forEach(({ x }, i) => expect(x).toBeCloseTo(places[i]!, 2))
  expect(centres).toHaveLength(count)
})

test('on a slim screen no eye covers another', () => {
  // The distance is (390 - 86.67) * 5 / 20 = 75.83 and the radius 75.83 / 2.25 = 33.70. Two black
  // rims of 1.1 radii each take 74.15, so a gap is left.
  const { centres, radius } = eyesOf(5, 390, 789)
  expect(centres[1]!.x - centres[0]!.x).toBeGreaterThan(2.2 * radius)
})

test('a pupil looks at a point, and stays in its eye', () => {
  const eye = { x: 100, y: 100 }
  expect(pupilOffset(eye, null, 30)).toEqual({ x: 0, y: 0 })
  expect(pupilOffset(eye, { x: 100, y: 0 }, 30)).toEqual({ x: 0, y: -30 })
  expect(pupilOffset(eye, { x: 103, y: 104 }, 30)).toEqual({ x: 3, y: 4 })
  expect(pupilOffset(eye, eye, 30)).toEqual({ x: 0, y: 0 })
})

test.each([
  [10, 1.14],
  [310, 4],
])('at %i words a minute the lips swing by %f', (rate, step) => {
  let mouth = { opening: 0, opens: false }
  const openings = Array.from({ length: 200 }, () => (mouth = moveMouth(mouth, rate)).opening)
  expect(openings[0]).toBeCloseTo(-step, 2)
  // The lips turn once they are past 40, by at most one step, so half a step more is the middle;
  // the -1 allows 5 pixels either way.
  expect(Math.min(...openings)).toBeCloseTo(-40 - step / 2, -1)
  expect(Math.max(...openings)).toBeCloseTo(40 + step / 2, -1)
})
