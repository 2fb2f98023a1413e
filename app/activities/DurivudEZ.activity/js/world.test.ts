/*
 * Checks the movement of things by letting a real world run and measuring places and speeds, with
 * ranges instead of exact values where steps and bounces blur them. Most tests build a room of
 * 1000 by 1000 with worldWith, add balls and call move with the milliseconds that shall pass. The
 * last two need no world: they check where the water lies and which direction a tilted device
 * gives.
 */
import { describe, expect, it } from 'vitest'
import { directions, isIn, tiltedTo, waterIn } from './forces'
import type { Shape } from './shape'
import { newWorld, speedOf, type Forces } from './world'

const ball = { type: 'circle', radius: 40 } as const
const colours = { fill: '#000000', stroke: '#000000' }
const at = (x: number, y: number, shape: Shape = ball) => ({
  shape,
  colours,
  restitution: 0.9,
  angle: 0,
  place: { x, y },
})

/**
 * The room has to be set before anything is added, because add moves each thing inside it.
 */
function worldWith(forces: Partial<Forces> = {}) {
  const world = newWorld()
  world.fit({ top: 0, width: 1000, height: 1000 })
  world.use(forces)
  return world
}

describe('a world', () => {
  it('lets things fall 200 pixels in a second, whatever the screen', () => {
    // One frame is about a step long, one is a few steps and one is many; the fall must not depend
    // on it.
    for (const frame of [7, 16, 50]) {
      const world = worldWith()
      const { body } = world.add(at(500, 100))
      // The last frame is cut short, so that exactly 1000 milliseconds pass each time.
      for (let time = 0; time < 1000; time += frame) world.move(Math.min(frame, 1000 - time))
      expect(body.position.y - 100).toBeGreaterThan(194)
      expect(body.position.y - 100).toBeLessThan(204)
    }
  })

  it('has a dull floor: a fifth of the speed comes back', () => {
    const world = worldWith()
    const { body } = world.add(at(500, 500))
    // With y downwards, `up` collects the most negative speed; hence the minus in the ratio.
    let [down, up] = [0, 0]
    for (let time = 0; time < 2500; time += 6) {
      world.move(6)
      down = Math.max(down, speedOf(body).y)
      up = Math.min(up, speedOf(body).y)
    }
    // The ball's own restitution of 0.9 must not count here, only the 0.2 of the edges.
    expect(-up / down).toBeGreaterThan(0.16)
    expect(-up / down).toBeLessThan(0.21)
  })

  it('passes a hit on', () => {
    const world = worldWith({ newtonMode: true })
    // Between the balls lie 200 - 80 = 120 pixels, so they meet after about 240 of the 400
    // milliseconds.
    const hitting = world.add(at(300, 500), { speed: 0.5 }).body
    const hit = world.add(at(500, 500)).body
    world.move(400)
    // With equal masses and a restitution of 0.9, (1 - 0.9) / 2 of the speed stays and (1 + 0.9) /
    // 2 is passed on.
    expect(speedOf(hitting).x / 0.5).toBeCloseTo(0.05, 1)
    expect(speedOf(hit).x / 0.5).toBeCloseTo(0.95, 1)
  })

  it('draws things together without a push from outside', () => {
    const world = worldWith({ newtonMode: true })
    const bodies = [at(300, 300), at(600, 350), at(450, 700)].map((one) => world.add(one).body)
    world.move(3000)
    // Each mass is 1, so the sum of the speeds is the momentum.
    const momentum = (axis: 'x' | 'y') => bodies.reduce((sum, body) => sum + speedOf(body)[axis], 0)
    // Without this, things that don't move at all would pass too.
    expect(Math.abs(speedOf(bodies[0]!).x)).toBeGreaterThan(0.001)
    expect(momentum('x')).toBeCloseTo(0, 6)
    expect(momentum('y')).toBeCloseTo(0, 6)
  })

  it('lets heavy things sink and light ones rise', () => {
    // At 119 its density is 0.0025, more than twice that of water.
    const heavy: Shape = { type: 'rectangle', width: 119, height: 119 }
    const world = worldWith({ watermode: true })
    const sinking = world.add(at(200, 500, heavy)).body
    const rising = world.add(at(700, 800)).body
    world.move(1500)
    expect(speedOf(sinking).y * 1000).toBeCloseTo(32, 0)
    expect(speedOf(rising).y * 1000).toBeCloseTo(-4.7, 0)
  })

  it('keeps forty things inside, also when thrown or when the window shrinks, and brings them to rest', () => {
    const world = worldWith()
    const corners = [0, 2, 4].map((angle) => ({ x: 40 * Math.cos(angle), y: 40 * Math.sin(angle) }))
    const shapes: Shape[] = [
      ball,
      { type: 'rectangle', width: 80, height: 80 },
      { type: 'convex-polygon', vertices: corners },
    ]
    for (let index = 0; index < 40; index++)
      world.add(at(100 + (index % 8) * 110, 100 + Math.floor(index / 8) * 110, shapes[index % 3]))
    // Only the middles are checked, as in keepInside; a side may press into an edge a little.
    const inside = () =>
      world.things.every(
        ({ body: { position } }) =>
          position.x > 0 &&
          position.x < world.room.width &&
          position.y > world.room.top &&
          position.y < world.room.height,
      )
    world.move(2000)
    // Gripped at its middle, so the targets below are where the middle itself is pulled to.
    world.hold(world.things[0]!, world.things[0]!.body.position)
    for (const to of [
      { x: 5000, y: 500 },
      { x: 500, y: 9000 },
      { x: -5000, y: -5000 },
    ]) {
      world.pull(to)
      world.move(300)
      expect(inside()).toBe(true)
    }
    world.letGo()
    world.fit({ top: 55, width: 700, height: 700 })
    expect(inside()).toBe(true)
    world.move(20_000)
    expect(inside()).toBe(true)
    const speeds = world.things.map(({ body }) => Math.hypot(speedOf(body).x, speedOf(body).y) * 1000)
    expect(Math.max(...speeds)).toBeLessThan(8)
  })
})

it('has water where things fall to', () => {
  const corner = waterIn(directions[1], 1000, 500)
  expect(isIn(corner, { x: 990, y: 490 })).toBe(true)
  expect(isIn(corner, { x: 500, y: 250 })).toBe(false)
  for (const direction of directions) {
    const water = waterIn(direction, 1000, 500)
    // One pixel before the edge that things fall to there is water, and at the opposite edge there
    // is none.
    expect(isIn(water, { x: 500 + direction.x * 499, y: 250 + direction.y * 249 })).toBe(true)
    expect(isIn(water, { x: 500 - direction.x * 499, y: 250 - direction.y * 249 })).toBe(false)
  }
})

it('follows a tilted device, but not one that lies flat', () => {
  expect(tiltedTo({ x: 0, y: 9.8 })).toBe(0)
  expect(tiltedTo({ x: -9.8, y: 0 })).toBe(2)
  expect(tiltedTo({ x: 6.9, y: 6.9 })).toBe(7)
  // Hardly anything of the pull lies in the plane of the screen, so no direction can be told.
  expect(tiltedTo({ x: 0.3, y: 1 })).toBeNull()
})
