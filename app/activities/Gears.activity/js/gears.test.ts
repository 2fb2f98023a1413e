/*
 * Checks the rules of the board from outside: small boards are built gear by gear, changed by the
 * same functions that a sketch would need, and then turned for a second to see which gear drives
 * which and how fast. Chains are compared with a length worked out by formula and by the gears
 * that carry them. Further tests cover strokes, the time a move takes, the whole demonstration and
 * boards that are stored and read back. Most numbers follow from 6 pixels of pitch circle for each
 * tooth, so 10 teeth have a radius of 30.
 */
import { describe, expect, it } from 'vitest'
import { emptyBoard, lengthOfChain, pitchRadius, type Board } from './board'
import { goOn, newDemonstration, type Demonstration } from './demonstration'
import { addChain, addGear, moveGear, removeGear } from './placing'
import { distance, plus, polar, type Point } from './points'
import { fromSaved, toSaved } from './savedboard'
import { gearFrom } from './stroke'
import { systemsOf, turn } from './turning'

/**
 * Places may be rough, as `addGear` can shift a gear; look up its location on the board instead of
 * relying on these numbers.
 */
type Placed = [id: string, numberOfTeeth: number, x: number, y: number]

const boardOf = (...gears: Placed[]): Board =>
  gears.reduce((board, [id, numberOfTeeth, x, y]) => {
    // A refused gear gives null. Throwing stops a test at the gear that didn't fit, and one test
    // below counts on it.
    const next = addGear(board, { id, numberOfTeeth, location: { x, y }, hue: 1 })
    if (!next) throw new Error(`No room for ${id}`)
    return next
  }, emptyBoard())

/**
 * The end isn't joined to the start: 40 points for one turn stop at 39/40 of it. Less than 1
 * leaves a gap, more than 1 runs over the beginning again.
 */
const circle = (center: Point, radius: number, turns = 1): Point[] =>
  Array.from({ length: 40 }, (_, step) => plus(center, polar((step / 40) * 2 * Math.PI * turns, radius)))

/** How far each gear turns while one turns by a tenth. */
function turned(board: Board, driving: string) {
  // This changes the board that was passed in, and the momentum stays on it afterwards.
  board.gears.get(driving)!.momentum = 0.1
  const after = turn(board, 1)
  const change = (id: string) => {
    const angle = after.gears.get(id)!.rotation - board.gears.get(id)!.rotation
    // Folds the difference into half a turn either way, so a rotation that starts again at zero
    // does no harm: -6.183 becomes 0.1.
    return Math.atan2(Math.sin(angle), Math.cos(angle))
  }
  return Object.fromEntries([...board.gears.keys()].map((id) => [id, change(id)]))
}

describe('gears', () => {
  it('turn each other by their teeth', () => {
    // The radii are 30, 60 and 39. Each contact reverses the turn, so the third gear turns like
    // the first, by 10/13 as much; the 20 teeth between them don't matter.
    const board = boardOf(['small', 10, 100, 300], ['large', 20, 192, 305], ['third', 13, 292, 300])
    const { small, large, third } = turned(board, 'small')
    expect(small).toBeCloseTo(0.1)
    expect(large).toBeCloseTo(-0.05)
    expect(third).toBeCloseTo(0.1 * (10 / 13))
  })

  it('are drawn to teeth and axles', () => {
    const board = boardOf(['a', 20, 100, 100], ['b', 10, 196, 100])
    // They were put 96 apart and touch at 60 + 30 = 90.
    expect(distance(board.gears.get('a')!.location, board.gears.get('b')!.location)).toBeCloseTo(90)
    const stack = boardOf(['large', 25, 200, 200], ['top', 20, 210, 200])
    expect(stack.gears.get('top')).toMatchObject({ location: { x: 200, y: 200 }, level: 1 })
    expect(turned(stack, 'large')['top']).toBeCloseTo(0.1)
    // Between its teeth the large gear has a radius of 75 - 7.5 = 67.5. The tips of 20 teeth reach
    // 66, those of 21 reach 69.
    expect(() => boardOf(['large', 25, 200, 200], ['top', 21, 210, 200])).toThrow()
  })

  it('never jam: three in a triangle are refused', () => {
    const pair = boardOf(['a', 20, 200, 200], ['b', 20, 320, 200], ['c', 20, 260, 500])
    // At this place the gear would touch both others, whose centres are 120 away. Touching gears
    // turn opposite ways, which three in a ring can't do.
    expect(moveGear(pair, 'c', { x: 260, y: 304 })).toBeNull()
  })
})

describe('a chain', () => {
  const two = () => boardOf(['small', 10, 100, 200], ['large', 20, 400, 200])
  const loop = (...points: [number, number][]): Point[] => points.map(([x, y]) => ({ x, y }))
  const around = loop([20, 100], [500, 100], [500, 300], [20, 300])

  it('lies tightly around two gears, drawn either way', () => {
    const [r, R, d] = [30, 60, 300]
    // The two straight parts, half of each circle, and what the larger gear gets more than the
    // smaller one because the straight parts slant: about 597 + 283 + 6 = 886.
    const length =
      2 * Math.sqrt(d ** 2 - (R - r) ** 2) + Math.PI * (R + r) + 2 * (R - r) * Math.asin((R - r) / d)
    for (const drawn of [around, around.toReversed()]) {
      const board = addChain(two(), 'belt', drawn)!
      expect(lengthOfChain(board.chains.get('belt')!)).toBeCloseTo(length)
      expect(turned(board, 'small')['large']).toBeCloseTo(0.05)
    }
  })

  it('runs over the back of a gear that is pushed into it, and lets it go again', () => {
    const board = addChain(
      boardOf(['a', 10, 100, 200], ['b', 10, 400, 200], ['c', 12, 250, 80]),
      'belt',
      around,
    )!
    expect(board.chains.get('belt')!.supportingGearIds).toHaveLength(2)
    // The upper run lies at 200 - 30 = 170, and the gear with its radius of 36 now reaches down to
    // 181. The loop had cut through it at first, so it counts as outside and turns the other way.
    const pushed = moveGear(board, 'c', { x: 250, y: 145 })!
    expect(pushed.gears.get('c')!.connections.get('belt')).toBe('chain_outside')
    expect(turned(pushed, 'a')['c']).toBeCloseTo(-0.1 * (10 / 12))
    const free = moveGear(pushed, 'c', { x: 250, y: 70 })!
    expect(free.chains.get('belt')!.supportingGearIds).toHaveLength(2)
    expect(free.gears.get('c')!.connections.size).toBe(0)
  })

  it('lies on one level of a stack', () => {
    const stacked = addGear(two(), { id: 'top', numberOfTeeth: 12, location: { x: 400, y: 200 }, hue: 1 })!
    const board = addChain(stacked, 'belt', around)!
    expect(board.chains.get('belt')!.supportingGearIds.toSorted()).toEqual(['large', 'small'])
    // The loop passes 100 from the common centre, which leaves 40 to the large gear and 64 to the
    // top one. The nearer level gets the chain.
    expect([...board.chains.get('belt')!.ignoredGearIds]).toEqual(['top'])
  })

  it('lies anew without a gear, and goes with the last but one', () => {
    const three = addGear(two(), { id: 'below', numberOfTeeth: 10, location: { x: 250, y: 400 }, hue: 1 })!
    const belt = addChain(three, 'belt', loop([20, 100], [500, 100], [500, 300], [250, 480], [20, 300]))!
    expect(belt.chains.get('belt')!.supportingGearIds).toHaveLength(3)
    const left = removeGear(belt, 'below')
    expect(left.chains.get('belt')!.supportingGearIds.toSorted()).toEqual(['large', 'small'])
    expect(removeGear(left, 'large').chains.size).toBe(0)
  })

  it('needs two gears', () => {
    // This loop goes round the small gear alone.
    expect(addChain(two(), 'belt', circle({ x: 100, y: 200 }, 60))).toBeNull()
  })
})

it('sees a gear in a circle, not in a square or a small ring', () => {
  const centre = { x: 200, y: 200 }
  // The circle is 100 across, and 100 / 6 rounded down is 16.
  expect(gearFrom(circle(centre, 50))).toMatchObject({ numberOfTeeth: 16 })
  expect(gearFrom(circle(centre, 50, 1.4))).toMatchObject({ numberOfTeeth: 16 })
  expect(gearFrom(circle(centre, 50, 0.85))).not.toBeNull()
  expect(gearFrom(circle(centre, 25))).toBeNull()
  const square = [0, 1, 2, 3].map((corner) => plus(centre, polar(Math.PI / 4 + (corner * Math.PI) / 2, 100)))
  expect(gearFrom(square)).toBeNull()
  expect(gearFrom([centre])).toBeNull()
})

it('moves a gear of a large square while the finger does', () => {
  const teeth = 12
  // `pitchRadius` reads nothing but the number of teeth, so the cast does no harm.
  const reach = 2 * pitchRadius({ numberOfTeeth: teeth } as never)
  const places = Array.from({ length: 36 }, (_, n): Placed => {
    return [`g${n}`, teeth, 100 + (n % 6) * reach, 100 + Math.floor(n / 6) * reach]
  })
  const board = boardOf(...places)
  const last = board.gears.get('g35')!.location
  // A square of 6 by 6 has 60 touching pairs, and both gears of a pair know the connection.
  expect([...board.gears.values()].reduce((sum, gear) => sum + gear.connections.size, 0)).toBe(120)
  const before = process.cpuUsage()
  for (let step = 0; step < 10; step++)
    expect(moveGear(board, 'g35', plus(last, polar(step, 3)))).not.toBeNull()
  const { user, system } = process.cpuUsage(before) // other programs don't count
  // Microseconds for ten moves, so dividing by 10,000 gives milliseconds for one; 16 is about one
  // picture at 60 a second.
  expect((user + system) / 10_000).toBeLessThan(16)
})

it('shows everything in the demonstration, and leaves an empty board', () => {
  let most = { gears: 0, chains: 0 }
  let last = newDemonstration()
  for (let next: Demonstration | null = last; next; next = goOn(next, 16)) {
    last = next
    const { gears, chains } = next.sketch.board
    // Overwritten as long as there is a chain, so it ends with the last board before the chain is
    // cut. The gears go later, and all four are still counted.
    if (chains.size > 0) most = { gears: gears.size, chains: chains.size }
    if (next.sketch.tool === 'play') expect(systemsOf(next.sketch.board)).toHaveLength(1)
  }
  expect(most).toEqual({ gears: 4, chains: 1 })
  expect(last.sketch.board.gears.size).toBe(0)
})

describe('a stored board', () => {
  const stored = (board: Board) => JSON.parse(JSON.stringify(toSaved(board)))

  it('comes back as it was', () => {
    const gears = boardOf(['a', 10, 100, 200], ['b', 20, 400, 200], ['top', 12, 400, 200])
    const board = addChain(gears, 'belt', circle({ x: 250, y: 200 }, 260))!
    const back = fromSaved(stored(board))!
    expect(stored(back)).toEqual(stored(board))
    expect(turned(back, 'a')['top']).toBeCloseTo(0.05)
  })

  it('is refused when it would jam, or is none', () => {
    const jammed = stored(boardOf(['a', 20, 200, 200], ['b', 20, 320, 200], ['c', 20, 260, 500]))
    // The exact tip of the triangle, 120 from both others. The connections are entered on both
    // sides, as `connect` would do it.
    jammed.gears.c.location = { x: 260, y: 200 + Math.sqrt(120 ** 2 - 60 ** 2) }
    for (const other of ['a', 'b']) {
      jammed.gears.c.connections[other] = 'meshing'
      jammed.gears[other].connections.c = 'meshing'
    }
    const wrong = [jammed, null, [], { gears: {} }, { gears: { a: { numberOfTeeth: 1e9 } }, chains: {} }]
    for (const saved of wrong) expect(fromSaved(saved)).toBeNull()
  })
})
