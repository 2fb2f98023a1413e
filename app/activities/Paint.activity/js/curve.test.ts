import { expect, it } from 'vitest'
import { leadTo, start } from './curve'
import type { Point } from './surface'

const follow = (points: Point[]) => {
  let heading = start(points[0]!)
  return points.slice(1).map((point) => {
    const next = leadTo(heading, point)
    heading = next.heading
    return next.way
  })
}

it('draws a round circle from few points, through every one of them', () => {
  const points = Array.from({ length: 13 }, (_, index) => {
    const angle = (index * Math.PI) / 6
    return { x: 100 * Math.cos(angle), y: 100 * Math.sin(angle) }
  })
  const ways = follow(points)
  expect(ways.map((way) => way.at(-1))).toEqual(points.slice(1))
  for (const { x, y } of ways.slice(2).flat()) expect(Math.abs(Math.hypot(x, y) - 100)).toBeLessThan(0.5)
})

it('leaves straight lines and corners as they are', () => {
  const corner = [0, 100, 100, 0].map((x, index) => ({ x, y: index < 2 ? 0 : 100 }))
  expect(follow(corner)).toEqual(corner.slice(1).map((point) => [point]))
})
