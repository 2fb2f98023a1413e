import { expect, it } from 'vitest'
import { largestRadius } from './slices'

const area = { width: 400, height: 300 }
const text = (width: number) => ({ width, height: 20 })

it('leaves a pie as large as the texts around it allow', () => {
  // Both slices lie sideways: the texts stand to the right and to the left.
  expect(largestRadius(area, [0.5, 0.5], [text(60), text(80)])).toBeCloseTo(200 - 80 - 15)
  // One slice has its text below.
  expect(largestRadius(area, [1], [text(80)])).toBeCloseTo(150 - 20 - 15)
  expect(largestRadius(area, [0.5, 0.5], [text(500), text(500)])).toBeCloseTo(45)
  expect(largestRadius(area, [], [])).toBe(150)
})
