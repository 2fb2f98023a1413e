/*
 * Tries pageTops on texts around the edges of sheets.
 */
import { expect, test } from 'vitest'
import { pageTops } from './pages'

// 174 + 120 = 294 still fits one sheet; 295 begins a second.
test.each([
  [100, 0, [0]],
  [294.9, 0, [0]],
  [295, 0, [0, -295]],
  [600, 0, [0, -295, -590]],
  [174, 120, [120]],
  [300, 120, [120, -175]],
])('a text of %d mm that begins at %d is cut into its sheets', (height, first, tops) => {
  expect(pageTops(height, first)).toEqual(tops)
})
