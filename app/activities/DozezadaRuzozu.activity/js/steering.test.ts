import { expect, it } from 'vitest'
import { directionOf } from './steering'

it.each([
  [{ x: 0, y: 6 }, 1],
  [{ x: 0, y: -6 }, -1],
  [{ x: -6, y: 6 }, -1],
  [{ x: -6, y: -6 }, 1],
  [{ x: 0, y: 3 }, 0],
  [{ x: null, y: 6 }, 0],
])('a device held at %o moves the ball by %i', (tilt, direction) => {
  expect(directionOf(tilt)).toBe(direction)
})
