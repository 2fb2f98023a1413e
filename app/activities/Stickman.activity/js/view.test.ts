/*
 * Checks the arithmetic of the view and the choice of a free place, without a canvas. The cases
 * share a canvas of 1000 by 600 whose view has its middle at (500, 300).
 */
import { expect, it } from 'vitest'
import { boxOf, createStickmanJoints, enforceJointDistances } from './figure'
import { freePlace } from './places'
import { inSight, visible, zoomed } from './view'

const size = { width: 1000, height: 600 }
const view = { x: 500, y: 300, zoom: 1 }
const figureAt = (x: number, y: number) => boxOf([enforceJointDistances(createStickmanJoints(x, y))])!

it('fits a figure into the middle of the canvas, wherever it stands', () => {
  // The height decides here: 600 / 2.33 is about 257, the figure's height with 50 of air above and
  // below.
  const fitted = zoomed(view, size, 'fit', figureAt(2000, 100))
  expect(fitted.zoom).toBeCloseTo(2.33, 2)
  expect(fitted.x).toBeCloseTo(2000)
})

// 2.9 + 0.25 is cut to 3, and 0.6 - 0.25 is raised to 0.5. A view already below 0.5 keeps its
// zoom, because zooming out must not enlarge it.
it.each([
  ['zoomIn', 2.9, 3],
  ['zoomOut', 0.6, 0.5],
  ['zoomOut', 0.3, 0.3], // after fitting many figures
  ['reset', 2, 1],
] as const)('%s stays within its bounds, round the same place', (kind, zoom, expected) => {
  expect(zoomed({ ...view, zoom }, size, kind, null)).toEqual({ ...view, zoom: expected })
})

it('moves no further than a figure needs to be seen', () => {
  expect(inSight(view, size, figureAt(500, 300))).toEqual(view)
  const { right, top, bottom } = visible(inSight(view, size, figureAt(1200, 300)), size)
  // The middle moves from 500 to about 760.5, which puts the right edge at 1260.5.
  expect(right).toBeCloseTo(1200 + 40.5 + 20, 0)
  expect([top, bottom]).toEqual([0, 600])
})

it('puts new figures on view, away from the others', () => {
  const place = freePlace({ left: 0, top: 0, right: 300, bottom: 300 }, [{ x: 70, y: 100 }])
  expect(Math.hypot(place.x - 70, place.y - 100)).toBeGreaterThanOrEqual(100)
  // No point of this box is 100 away from its middle, yet a place must come back.
  expect(freePlace({ left: 0, top: 0, right: 100, bottom: 100 }, [{ x: 50, y: 50 }])).toEqual({
    x: 50,
    y: 35,
  })
})
