/*
 * Tries larger and smaller on one table of sizes.
 */
import { expect, test } from 'vitest'
import { larger, smaller } from './lettering'

// 18px isn't in the list, so its position is -1 and the next up is 16px.
test.each([
  { size: undefined, up: '32px', down: '16px' },
  { size: '16px', up: '24px', down: null },
  { size: '80px', up: '100px', down: '72px' },
  { size: '100px', up: null, down: '80px' },
  { size: '18px', up: '16px', down: null },
  { size: ['24px', '40px'], up: '16px', down: null },
])('from $size up to $up and down to $down', ({ size, up, down }) => {
  expect([larger(size), smaller(size)]).toEqual([up, down])
})
