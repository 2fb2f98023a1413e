import { expect, it } from 'vitest'
import { visibleRows } from './visibleRows'

it.each([
  ['the top', 0, 5000, [0, 16]],
  ['the middle', 72_000, 5000, [994, 1016]],
  ['the end', 359_280, 5000, [4984, 5000]],
  ['a short list', 0, 3, [0, 3]],
  ['a list that has shrunk', 72_000, 3, [0, 3]],
])('draws what is on the screen at %s', (_, top, count, expected) => {
  const { start, end } = visibleRows(top, 720, 72, count)
  expect([start, end]).toEqual(expected)
})
