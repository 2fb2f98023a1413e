/*
 * Checks which country an arrow key leads to, on four places with simple numbers.
 */
import { expect, it } from 'vitest'
import { neighbour, ways, type Place } from './neighbours'

it('goes to the next country on the way, and stays at the edge', () => {
  const countries = new Map<string, Place>([
    ['Spain', [0, 0]],
    ['France', [50, 80]],
    ['Portugal', [-60, -5]],
    ['Italy', [160, 30]],
  ])
  const from = (name: string, key: string) => neighbour(countries.get(name)!, ways[key]!, countries)
  expect(from('Spain', 'ArrowUp')).toBe('France')
  expect(from('Spain', 'ArrowLeft')).toBe('Portugal')
  // France is nearer, but it lies 50 ahead and 80 aside, more aside than ahead, so Italy wins.
  expect(from('Spain', 'ArrowRight')).toBe('Italy')
  expect(from('Portugal', 'ArrowLeft')).toBe(null)
})
