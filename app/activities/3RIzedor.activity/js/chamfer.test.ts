/*
 * Cuts a dodecahedron with corners at distance 1 and checks the number, direction and volume of
 * the pieces.
 */
import { expect, it } from 'vitest'
import { chamfered } from './chamfer'
import { cross, difference, dot, middle, normal, solids, unit } from './solids'

it('closes the whole surface, and every piece looks outwards', () => {
  const { corners, faces } = solids.dodeca
  const pieces = chamfered(corners.map(unit), faces, 0.9)
  // One piece for each of 12 faces, 30 edges and 20 corners.
  expect(pieces).toHaveLength(12 + 30 + 20)
  for (const { points } of pieces) expect(dot(normal(points), middle(points))).toBeGreaterThan(0)
  // Almost as much as the whole solid holds.
  const volume = pieces
    .flatMap(({ points }) => points.slice(2).map((point, i) => [points[0]!, points[i + 1]!, point] as const))
    .reduce((all, [a, b, c]) => all + dot(a, cross(difference(b, a), difference(c, a))) / 6, 0)
  expect(volume).toBeGreaterThan(2.5)
  // Uncut, it would hold about 2.785.
  expect(volume).toBeLessThan(2.785)
})
