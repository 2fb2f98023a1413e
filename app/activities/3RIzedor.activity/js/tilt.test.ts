import { expect, it } from 'vitest'
import { gravityOf } from './tilt'

it.each([
  [0.5, 9, [9.81, -9.81, 0], [-9.81, -9.81, 0]],
  [-0.5, 9, [0, -9.81, -9.81], [0, -9.81, 9.81]],
  [-0.5, 6, [0, -9.81, 0], [0, -9.81, 0]],
  [-3, 5, [-3, -9.81, 0], [3, -9.81, 0]],
  [-1, 5, [-9.81, -9.81, 0], [9.81, -9.81, 0]],
  [-3, -1, [0, -9.81, 9.81], [0, -9.81, -9.81]],
])('with y %d and z %d the dice fall where it is low', (y, z, turned, otherwise) => {
  expect(gravityOf({ y, z }, true)).toEqual(turned)
  expect(gravityOf({ y, z }, false)).toEqual(otherwise)
})
