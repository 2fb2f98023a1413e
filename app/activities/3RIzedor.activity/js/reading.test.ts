import { expect, it } from 'vitest'
import { inWords, readDie, type Turn } from './reading'
import type { Kind, Vector } from './solids'

/** The shortest turn that brings a direction of the die to the top. */
function toTop([x, y, z]: Vector): Turn {
  const length = Math.hypot(x, y, z)
  const turn = y <= -length ? [1, 0, 0, 0] : [-z, 0, x, length + y]
  const [a, b, c, d] = turn.map((part) => part / Math.hypot(...turn)) as [number, number, number, number]
  return { x: a, y: b, z: c, w: d }
}

it.each<[Kind, Vector, number]>([
  ['cube', [0, 1, 0], 3],
  ['cube', [-1, 0, 0], 2],
  ['cube', [0, 0, -1], 6],
  ['octa', [1, -1, -1], 3],
  ['octa', [1, 1, -1], 4],
  ['octa', [-1, 1, 1], 8],
  ['tetra', [-1, 1, -1], 2],
  ['tetra', [-1, -1, 1], 3],
  ['deca', [-0.809, -0.588, 0.9], 10],
  ['deca', [0.809, 0.588, -0.9], 7],
  ['dodeca', [0.85, -0.53, 0], 10],
])('a %s with %j up shows %i', (kind, direction, value) => {
  expect(readDie(kind, toTop(direction))).toBe(value)
})

it('reads no d4 that stands on its tip', () => {
  expect(readDie('tetra', toTop([-1, -1, -1]))).toBeNull()
})

it('adds up', () => {
  expect(inWords([3, 5, 2])).toBe('3 + 5 + 2 = 10')
  expect(inWords([4])).toBe('4 = 4')
  expect(inWords([])).toBe('')
})
