import { expect, it } from 'vitest'
import { gravityOf, steady } from './tilt'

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

it.each([
  [[0.1, -0.2, 0.2, -0.1, 0.2], 0],
  [[-0.1, 0.2], 0],
  [[3, 0.2, -0.1, 0.2], 0],
  [[0.1, -0.8, 1.2], 9.81],
])('knows a device that lies flat from one that is tilted: %j', (readings, side) => {
  const z = 9.8
  const held = readings.reduce((held, y) => steady(held, { y, z }), { y: readings[0]!, z })
  expect(gravityOf(held, true)[0]).toBe(side)
})
