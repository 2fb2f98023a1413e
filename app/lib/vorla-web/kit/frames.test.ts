import { expect, it } from 'vitest'
import { inSteps } from './frames'

it('goes in equal steps, however fast the pictures come', () => {
  const steps = (passed: number[]) => {
    let count = 0
    passed.forEach(inSteps(20, () => count++))
    return count
  }
  expect(steps(Array(60).fill(1000 / 60))).toBe(steps(Array(10).fill(100)))
})

it('follows a change of speed from the next step on', () => {
  let length = 50
  const lengths: number[] = []
  const go = inSteps(
    () => length,
    () => {
      lengths.push(length)
      length = 100
    },
  )
  go(100)
  go(50)
  expect(lengths).toEqual([50, 100])
})
