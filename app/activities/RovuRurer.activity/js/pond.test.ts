/*
 * Plays the pond without a screen or a clock: a test puts things in place, presses headings,
 * counts steps, and reads the frog and the events told. Most ponds come from `pondWith`, where
 * chance is fixed; the last two tests use real chance and look only at what must hold anyway.
 */
import { describe, expect, it, vi } from 'vitest'
import { playLevels, Pond, type PondEvent } from './pond'
import { animate, advance, boxOf, meet, sprite } from './sprites'

/** A pond with things at chosen places, and what happened there. */
function pondWith({ rocks = [], flies = [[900, 500]] }: { rocks?: number[][]; flies?: number[][] } = {}) {
  const events: PondEvent[] = []
  const level = { flies: 0, rocks: 0, snakes: 1, time: 10 }
  // With 0.99, `below(10)` gives 9 and `below(4)` gives 3, so flies stay where they are and no
  // snake enters by itself.
  const pond = new Pond(level, (event) => events.push(event), () => 0.99) // prettier-ignore
  for (const [x, y] of rocks) pond.rocks.push(sprite('rock', x!, y!))
  // One fly far away by default: without a living fly, the pond would stand still after the frog's
  // move.
  for (const [x, y] of flies) pond.flies.push({ ...sprite('fly', x!, y!), alive: true })
  return { pond, frog: pond.frog, events }
}

const steps = (pond: Pond, count: number) => {
  for (let step = 0; step < count; step++) pond.step()
}

describe('a sprite', () => {
  it('covers its upright box, which turns with it', () => {
    expect(boxOf(sprite('frog', 70, 260, 90))).toEqual({ x: 20, y: 184, dx: 100, dy: 152 })
    expect(boxOf(sprite('frog', 70, 260, 0))).toEqual({ x: -6, y: 210, dx: 152, dy: 100 })
  })

  it('meets what it touches', () => {
    const rock = sprite('rock', 100, 100, 90)
    // Both are 112 wide, so at 112 apart their edges coincide at x = 156.
    expect(meet(rock, sprite('rock', 212, 100, 90))).toBe(true)
    expect(meet(rock, sprite('rock', 213, 100, 90))).toBe(false)
  })

  it('finishes what it does before it begins anew', () => {
    const fly = sprite('fly', 0, 0)
    animate(fly, [1, 0], 5)
    // Ignored, as the first way isn't over: x ends at 5 + 5 = 10.
    animate(fly, [0, 0, 0], 100)
    expect([advance(fly), advance(fly), advance(fly)]).toEqual([true, true, false])
    expect(fly).toMatchObject({ x: 10, index: 0 })
  })
})

describe('the frog', () => {
  it('turns first, then jumps', () => {
    const { pond, frog } = pondWith()
    pond.press(90)
    // The frog began with heading 0, so the first press only turned it.
    steps(pond, 7)
    expect(frog).toMatchObject({ x: 70, y: 260, heading: 90 })
    pond.press(90)
    steps(pond, 3)
    pond.press(0) // looks there at once, and lands where it wanted to
    steps(pond, 7)
    expect(frog).toMatchObject({ x: 70, y: 190, heading: 0, index: 0 })
  })

  it('stops before the edge', () => {
    const { pond, frog, events } = pondWith()
    for (let jump = 0; jump < 5; jump++) {
      pond.press(90)
      steps(pond, 7)
    }
    // One turn, two jumps to 120, then 110, 100, 90, 80; at 70 it is set back to 77, and the last
    // jump ends there too.
    expect(frog.y).toBe(77)
    expect(events).toContain('stopped')
  })

  it('bumps against a rock, and comes back', () => {
    const { pond, frog, events } = pondWith({ rocks: [[250, 260]] })
    pond.press(0)
    // The rock's left edge is at 199.5; the frog's front gets to 206 on the sixth step.
    steps(pond, 7)
    expect(events).toEqual(['died'])
    expect(frog.alive).toBe(false)
    pond.press(0)
    pond.comeBack()
    expect(frog).toMatchObject({ x: 70, y: 260, alive: true, index: 0, way: null })
  })

  it('wins with the last fly, in the middle of a jump', () => {
    const { pond, frog, events } = pondWith({ flies: [[190, 260]] }) // prettier-ignore
    pond.press(0)
    // The first step reaches the fly at x = 80; winning then moves the frog 50 right and 50 down,
    // and the other six change nothing.
    steps(pond, 7)
    expect(events).toEqual(['eaten', 'won'])
    expect(frog).toMatchObject({ x: 130, y: 310, index: 8, way: null })
  })

  it('goes towards a finger, and up or down when in doubt', () => {
    const { pond } = pondWith()
    const seen = [[170, 300], [0, 260], [120, 310], [20, 210], [70, 260]].map(([x, y]) => pond.headingTo(x!, y!)) // prettier-ignore
    expect(seen).toEqual([0, 180, 270, 90, null])
  })

  it('loses one life to a snake that crawls over it', () => {
    const { pond, frog, events } = pondWith()
    Object.assign(frog, { x: 300, y: 250 })
    Object.assign(pond.snakes[0]!, { x: 300, y: 440, heading: 90, alive: true })
    animate(pond.snakes[0]!, [0, 1, 2, 3], 0, -6)
    // The snake's head goes from 315 to 309, 303 and 297, and touches the frog, which reaches down
    // to 300, on the third step. The fourth touches it again, but a dead frog can't die twice.
    steps(pond, 4)
    expect(events).toEqual(['died'])
  })

  it('has nothing to fear from a snake that hasn’t come yet', () => {
    const { pond, frog, events } = pondWith()
    // A waiting snake lies at 0, 0 and its box touches this one, so only `alive` protects the
    // frog.
    Object.assign(frog, { x: 60, y: 100, heading: 180 })
    pond.press(180)
    steps(pond, 7)
    expect(events).toEqual(['stopped'])
  })
})

it('fills each level', () => {
  // A crowded level may run out of tries and log that; the counts must be right even then.
  vi.spyOn(console, 'log').mockImplementation(() => {})
  for (const level of playLevels) {
    const { rocks, flies, snakes } = new Pond(level, () => {})
    expect({ rocks: rocks.length, flies: flies.length, snakes: snakes.length, time: level.time }).toEqual(
      level,
    )
  }
})

it('lives by itself: flies fly away, and snakes come and go', () => {
  const events: PondEvent[] = []
  const pond = new Pond({ flies: 1, rocks: 0, snakes: 1, time: 10 }, (event) => events.push(event))
  // The frog never jumps, so the fly is never eaten and the pond goes on through 800 rounds of
  // `moveFlies` and `moveSnakes`.
  steps(pond, 8000)
  expect(events).toContain('buzz')
  expect(events.filter((event) => event === 'hiss').length).toBeGreaterThan(1)
})
