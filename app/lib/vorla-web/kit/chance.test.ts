import { expect, it } from 'vitest'
import { shuffled } from './chance'

it('shuffles without losing any', () => {
  expect(shuffled([1, 2, 3], () => 0.99)).toEqual([3, 2, 1])
  expect(shuffled([1, 2, 3]).toSorted()).toEqual([1, 2, 3])
  const orders = Array.from({ length: 300 }, () => shuffled([1, 2]).join())
  expect(new Set(orders)).toEqual(new Set(['1,2', '2,1']))
})
