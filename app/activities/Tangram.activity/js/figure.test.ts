/*
 * Checks the geometry from single pieces up to whole figures: where corners lie, how pieces turn,
 * what outline several of them make, and what is measured on it. Pieces laid by hand on whole
 * units give results that can be worked out on paper, and one square of all seven serves several
 * tests. Random figures must then keep the same rules.
 */
import { describe, expect, it } from 'vitest'
import { exact, exactPoint, sameSpot } from './exact'
import { boundsOf, centred, difficultyOf, figureOf, meetings, pathOf } from './figure'
import { area, areApart, outlineOf } from './outline'
import { randomFigure } from './randomfigure'
import { middleOf, spotsOf, turned, type Tan, type TanType } from './tan'

const tan = (tanType: TanType, x: number, y: number, orientation = 0): Tan => ({
  tanType,
  anchor: exactPoint(exact(x), exact(y)),
  orientation,
})

const square = [
  tan(0, 12, 12, 1),
  tan(0, 12, 12, 7),
  tan(1, 0, 0),
  tan(2, 6, 18, 3),
  tan(2, 12, 12, 5),
  tan(3, 0, 12, 7),
  tan(5, 6, 6),
]

/**
 * Adding 0 turns -0 into 0, which toEqual would tell apart.
 */
const rounded = (spots: readonly { x: number; y: number }[]) =>
  spots.map(({ x, y }) => [x, y].map((part) => Math.round(part * 1000) / 1000 + 0))
const outline = (tans: Tan[]) => outlineOf(tans)?.map(rounded) ?? null

describe('the pieces', () => {
  it.each([
    [
      tan(0, 12, 12, 1),
      [
        [12, 12],
        [24, 24],
        [0, 24],
      ],
    ],
    [
      tan(0, 12, 12, 7),
      [
        [12, 12],
        [24, 0],
        [24, 24],
      ],
    ],
    [
      tan(5, 6, 6),
      [
        [6, 6],
        [18, 6],
        [24, 0],
        [12, 0],
      ],
    ],
  ])('lie where stored figures expect them: %#', (piece, corners) => {
    expect(rounded(spotsOf(piece))).toEqual(corners)
  })

  it('turn about their middle, and show all their sides in eight turns', () => {
    for (const first of square) {
      const turns = [first]
      for (let turn = 0; turn < 8; turn++) turns.push(turned(turns.at(-1)!))
      expect(turns.every((piece) => sameSpot(middleOf(piece), middleOf(first)))).toBe(true)
      expect(rounded(spotsOf(turns[8]!))).toEqual(rounded(spotsOf(first)))
      // A parallelogram looks the same after half a circle, so the other four turns show its
      // mirror image, type 4.
      if (first.tanType === 5)
        expect(turns.map(({ tanType }) => tanType)).toEqual([5, 5, 5, 5, 4, 4, 4, 4, 5])
    }
  })
})

describe('an outline', () => {
  it.each<[string, Tan[], number[][][] | null]>([
    [
      'one square of all seven',
      square,
      [
        [
          [0, 0],
          [0, 24],
          [24, 24],
          [24, 0],
        ],
      ],
    ],
    ['pieces apart', [tan(1, 0, 0), tan(1, 30, 0)], null],
    [
      'pieces that touch in a corner',
      [tan(1, 0, 0), tan(1, 12, 0)],
      [
        [
          [0, 0],
          [0, 12],
          [12, 0],
          [12, 12],
          [24, 0],
        ],
      ],
    ],
    [
      'pieces side by side',
      [tan(1, 0, 0), tan(1, 12, 12, 4)],
      [
        [
          [0, 0],
          [0, 12],
          [12, 12],
          [12, 0],
        ],
      ],
    ],
    ['pieces on top of each other', [tan(1, 0, 0), tan(1, 0, 0)], null],
    ['pieces that cross', [tan(1, 0, 0), tan(1, 3, 3)], null],
  ])('of %s', (_, tans, corners) => {
    // Walks begin at the leftmost corner, the upper one of two, and run anticlockwise as seen on
    // the screen. The corner (12, 0) where two pieces touch is listed once, because the way back
    // passes it straight on.
    expect(outline(tans)).toEqual(corners)
  })

  it('has the holes after the border, also where the border meets itself in its first corner', () => {
    const ring = [tan(1, 0, 0), tan(1, 24, 0, 2), tan(1, 24, 24, 4), tan(1, 0, 24, 6)]
    // Four triangles of 72 leave a diamond open: 576 - 288 = 4 · 72.
    expect(outlineOf(ring)!.map(area).map(Math.round)).toEqual([576, -288])
    // These two meet only in (0, 0), where the walk begins. Ending it at the first return would
    // give two borders, and so null.
    const bow = [tan(1, 0, 12, 6), tan(1, 12, 0, 4)]
    expect(outline(bow)).toEqual([
      [
        [0, 0],
        [0, 12],
        [12, 12],
        [0, 0],
        [12, 0],
        [12, -12],
      ],
    ])
  })
})

describe('a figure', () => {
  const figure = figureOf(square)!

  it('tells how hard it is, and how well its pieces hang together', () => {
    expect(difficultyOf(figure)).toBe(1)
    // Four pieces meet in (12, 12), which gives 3! = 6; two places with three give 2 each, six
    // with two give 1 each: 6 + 4 + 6 = 16.
    expect(meetings(figure.tans)).toBe(16)
  })

  it('lies in the middle of the table', () => {
    expect(pathOf(centred(figure).outline)).toBe('M18 18L18 42L42 42L42 18Z')
  })

  it('comes by chance too: whole, and small enough', () => {
    for (let count = 0; count < 30; count++) {
      const { tans, outline } = randomFigure()
      expect(tans.map(({ tanType }) => Math.min(4, tanType))).toEqual([0, 0, 1, 2, 2, 3, 4])
      expect(areApart(tans)).toBe(true)
      // Holes count as negative, so the sum is the wood itself: 24 · 24.
      expect(outline.reduce((sum, walk) => sum + area(walk), 0)).toBeCloseTo(576)
      const { left, top, width, height } = boundsOf(outline[0]!)
      expect(Math.max(width, height)).toBeLessThanOrEqual(50 + 1e-6)
      expect(left + width / 2).toBeCloseTo(30)
      expect(top + height / 2).toBeCloseTo(30)
    }
  })
})
