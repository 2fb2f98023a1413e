/*
 * Sends worlds through toSaved and fromSaved and compares what comes back. The first test takes
 * the whole path of a drawing: from a stroke to a shape, into a world, through JSON and back. The
 * others check that places aren't changed without need and that unreadable entries are dropped one
 * by one.
 */
import { expect, it } from 'vitest'
import { shapeFromStroke } from './pen'
import { fromSaved, toSaved } from './savedworld'
import { newWorld } from './world'

const room = { top: 55, width: 1000, height: 600 }

it('keeps a house that was drawn, in a smaller window too', () => {
  const world = newWorld()
  world.fit(room)
  const corners = [
    [700, 300],
    [700, 400],
    [800, 400],
    [800, 300],
    [750, 230],
  ] as const
  // Four points a side make 20, more than the 10 that a stroke needs. They lie at least 21 pixels
  // apart, so none is dropped for being nearer than 8.
  const stroke = corners.flatMap(([x, y], index) => {
    const [toX, toY] = corners[(index + 1) % corners.length]!
    return [0, 0.25, 0.5, 0.75].map((part) => ({ x: x + (toX - x) * part, y: y + (toY - y) * part }))
  })
  const colours = { fill: '#268bd2', stroke: '#0d394f' }
  world.add({ ...shapeFromStroke(stroke)!, colours, restitution: 0.9, angle: 0 })
  const { min, max } = world.things[0]!.body.bounds
  // The corners span 700 to 800 and 230 to 400; the thickness of the line adds 5 on each side.
  expect([min.x, min.y, max.x, max.y].map(Math.round)).toEqual([695, 225, 805, 405]) // where it was drawn
  const stored = JSON.parse(JSON.stringify(toSaved(world)))
  expect(stored.world[0]).toMatchObject({ type: 'convex-polygon', styles: { fillStyle: '0x268bd2' } })

  const { placed } = fromSaved(stored, room)
  expect(placed[0]).toMatchObject({ colours, place: { x: stored.world[0].x, y: stored.world[0].y } })
  // The right end at 805 has to come to 400, so the middle goes from 750 to about 373.
  expect(fromSaved(stored, { top: 55, width: 400, height: 600 }).placed[0]!.place.x).toBeLessThan(400)
})

it('opens a tower as it stood, also in full screen', () => {
  const colours = { fill: '#268bd2', stroke: '#0d394f' }
  const box = {
    shape: { type: 'rectangle', width: 100, height: 100 },
    colours,
    restitution: 0.9,
    angle: 0,
  } as const
  const world = newWorld()
  world.fit(room)
  // The lowest box ends exactly at 600 and all end at 1000 on the right, so both factors are 1.
  const middles = [550, 450, 350].map((y) => ({ x: 950, y }))
  for (const place of middles) world.add({ ...box, place })
  expect(fromSaved(toSaved(world), room).placed.map(({ place }) => place)).toEqual(middles)
  world.fit({ ...room, top: 0 })
  expect(world.things.map(({ body: { position } }) => ({ ...position }))).toEqual(middles)
})

it('reads what it can', () => {
  const ball = { type: 'circle', radius: 40, x: 100, y: 100 }
  // Only the first can be read: a size below 1, a place that is no number, an unknown type and
  // null each cost just that entry.
  const world = [ball, { ...ball, radius: -1 }, { ...ball, x: null }, { type: 'heart' }, null]
  const { placed, forces } = fromSaved({ world, watermode: true, newtonMode: true, gravityMode: 9 }, room)
  expect(placed).toHaveLength(1)
  // Water wins over newtonMode, and 9 is beyond the last direction, 7.
  expect(forces).toEqual({ watermode: true, newtonMode: false, gravityMode: 0 })
  expect(fromSaved(null, room).placed).toEqual([])
  const lost = { ...ball, x: -300, y: -300 } // it left the window, and moves no other
  expect(fromSaved({ world: [ball, lost] }, room).placed[0]!.place).toEqual({ x: 100, y: 100 })
})
