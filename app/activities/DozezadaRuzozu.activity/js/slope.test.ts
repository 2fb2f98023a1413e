import { expect, it } from 'vitest'
import { isOnMark } from './slope'

const room = { width: 1000, height: 600 }

it.each([
  ['1/4', [220, 221, 279, 280], [false, true, true, false]],
  ['2/4', [280, 471, 529], [false, true, true]],
  ['1/3', [303, 304, 362], [false, true, true]],
  // Marks that stand close together: only the nearest one counts.
  ['10/50', [189, 200, 209, 211], [false, true, true, false]],
  // Behind a wall.
  ['0/4', [40, 41], [true, false]],
  ['99/100', [959, 960], [false, true]],
])('a ball lands on %s', (fraction, places, expected) => {
  const [num, den] = fraction.split('/').map(Number) as [number, number]
  expect(places.map((x) => isOnMark(x, { num, den }, room))).toEqual(expected)
})
