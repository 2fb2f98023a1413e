import { expect, test } from 'vitest'
import { pageTops } from './pages'

test.each([
  [100, [0]],
  [294.9, [0]],
  [295, [0, -295]],
  [300, [0, -295]],
  [600, [0, -295, -590]],
])('a picture of %d mm is cut into its pages', (height, tops) => {
  expect(pageTops(height)).toEqual(tops)
})
