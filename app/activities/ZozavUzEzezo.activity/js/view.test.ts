/*
 * Checks how many metres a pixel must show for a box.
 */
import { expect, it } from 'vitest'
import { regions } from './regions'
import { onMap, resolutionFor } from './view'

it('fits a box by its tighter side', () => {
  expect(resolutionFor(onMap(regions.World), [1600, 900])).toBeCloseTo(24_900, -2)
  // The width asks for 0.5, the height for 4; the larger wins.
  expect(resolutionFor([0, 0, 100, 400], [200, 100])).toBe(4)
  expect(resolutionFor([5, 5, 5, 5], [200, 100])).toBe(0)
})
