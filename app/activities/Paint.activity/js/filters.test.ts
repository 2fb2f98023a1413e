import { expect, it } from 'vitest'
import { filters } from './filters'

it.each([
  ['grayscale', [255, 0, 0, 255], [76, 76, 76, 255]],
  ['grayscale', [0, 255, 0, 255], [150, 150, 150, 255]],
  ['grayscale', [0, 0, 255, 9], [28, 28, 28, 9]],
  ['invert', [255, 10, 0, 0], [0, 245, 255, 0]],
] as const)('%s of %j', (filter, before, after) => {
  const pixel = new Uint8ClampedArray(before)
  filters[filter](pixel)
  expect([...pixel]).toEqual(after)
})
