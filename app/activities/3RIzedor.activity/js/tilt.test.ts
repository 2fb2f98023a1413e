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

it('knows a device that lies still from one that is tilted', () => {
  const directions = (...ys: number[]) => {
    let held = { y: ys[0]!, z: 9.8 }
    const fallen = ys.map((y) => gravityOf((held = steady(held, { y, z: 9.8 })), false).join())
    return new Set(fallen).size
  }
  expect(directions(0.1, -0.2, 0.2, -0.1, 0.2)).toBe(1)
  expect(directions(0.1, -0.8, 0.8)).toBe(2)
})
