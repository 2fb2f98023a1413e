/*
 * Shapes the inner organs as distance functions and turns each into a mesh with its own colour.
 * Unlike the body, they are not cut from a common skin: `organs` goes through the table `all` and
 * calls `skinOf` for each entry, so organs make room for each other only where a shape is carved
 * out on purpose. Left is where x is more than 0. Adding a little to a distance pushes the surface
 * inwards, which is how grooves, rings and pouches are made.
 */
import type { Mesh } from './gltf'
import { ball, blend, egg, limb, soft, tube, twice, without, type Point, type Shape } from './shapes'
import { skinOf } from './skin'

interface Organ {
  shape: Shape
  colour: string
  /**
   * The grid step for `skinOf`, 0.04 if left out.
   */
  step?: number
}

/** How near a point is to one of the winding grooves, up to 1. */
function groove([x, y, z]: Point): number {
  // The sines inside bend the pattern, so that the grooves wind instead of repeating evenly.
  const [a, b, c] = [x * 9 + Math.sin(y * 4), y * 9 + Math.sin(z * 4 + 1), z * 9 + Math.sin(x * 4 + 2)]
  const waves = Math.sin(a) * Math.cos(b) + Math.sin(b) * Math.cos(c) + Math.sin(c) * Math.cos(a)
  // 1 where the waves cancel out, and about 0.37 once they reach 0.36 either way.
  return Math.exp(-((waves / 0.36) ** 2))
}

const halfBrain = egg([0.5, 5.78, 0], [0.82, 1, 1.32])
/**
 * The soft cut takes away what lies below x = 0.03, so that `twice` leaves a gap of about 0.06
 * between the halves. The grooves go up to about 0.075 deep.
 */
const brain = twice((p) => -soft(-halfBrain(p), p[0] - 0.03, 0.12) + 0.075 * groove(p))

/**
 * The sine of the height lays ridges around it, one about every 0.21.
 */
const cerebellum: Shape = (p) =>
  twice(egg([0.38, 4.9, -0.85], [0.46, 0.4, 0.44]))(p) + 0.02 * Math.sin(p[1] * 30)

/**
 * Rings, about 0.18 apart, are on the upright pipe only; the two branches stay smooth.
 */
const windpipe = blend(
  0.08,
  (p) => limb([0, 4.1, 0], [0, 2.55, -0.1], 0.24)(p) + 0.018 * Math.sin(p[1] * 34),
  twice(limb([0, 2.6, -0.1], [0.62, 2, -0.1], 0.17, 0.12)),
)

/** Its side towards the middle makes room for the heart. */
const lung = (side: number, heart: Shape) =>
  without(
    0.15,
    blend(
      0.4,
      egg([side * 1.22, 1.95, -0.1], [0.82, 1.75, 0.95], [0, 0, side * 7]),
      egg([side * 1.35, 1, -0.15], [0.82, 0.95, 0.9]),
    ),
    egg([0, -0.35, 0], [2.6, 0.75, 1.7]),
    heart,
  )

/**
 * Not mirrored: the large egg is turned so that its lower end points to the left.
 */
const heart = blend(
  0.22,
  egg([0.38, 1.12, 0.55], [0.55, 0.78, 0.52], [0, 0, 28]),
  egg([0.12, 1.6, 0.45], [0.48, 0.36, 0.42]),
  tube([
    [0.2, 1.6, 0.45, 0.2],
    [0.1, 2.2, 0.45, 0.2],
    [0.35, 2.5, 0.25, 0.19],
    [0.6, 2.25, -0.05, 0.16],
  ]),
  limb([-0.18, 1.5, 0.4], [-0.2, 2.3, 0.35], 0.15, 0.14),
)

const liver = without(
  0.15,
  blend(
    0.35,
    egg([-0.95, -0.2, 0.1], [1.1, 0.72, 0.85]),
    egg([0.15, 0.05, 0.3], [0.95, 0.36, 0.55], [0, 0, -8]),
  ),
  egg([0.3, -1.1, -0.1], [1.6, 0.8, 1], [0, 0, -28]),
)

const stomach = tube([
  [0.35, -0.02, -0.05, 0.2],
  [1, -0.05, 0.05, 0.52],
  [1.15, -0.6, 0.15, 0.5],
  [0.75, -1.15, 0.3, 0.38],
  [0.15, -1.2, 0.3, 0.24],
  [-0.2, -1.05, 0.2, 0.17],
])

/**
 * `side` is 1 for left and -1 for right, and flips the tilt too. The ball scoops a hollow about
 * 0.2 deep out of the side towards the middle.
 */
const kidney = (side: number) =>
  without(
    0.15,
    egg([side * 1.15, -1.2, -0.95], [0.42, 0.72, 0.36], [0, 0, side * 8]),
    ball([side * 0.62, -1.2, -0.9], 0.3),
  )

const largeWay = tube([
  [-1.35, -3.9, 0.15, 0.3],
  [-1.5, -3.2, 0.15, 0.36],
  [-1.5, -2.2, 0.2, 0.34],
  [-1.35, -1.6, 0.3, 0.32],
  [-0.5, -1.85, 0.5, 0.3],
  [0.5, -1.85, 0.5, 0.3],
  [1.4, -1.5, 0.25, 0.3],
  [1.55, -2.3, 0.15, 0.3],
  [1.5, -3.4, 0.1, 0.29],
  [1.1, -4.1, 0.15, 0.27],
  [0.45, -4.2, -0.1, 0.25],
  [0.1, -4.7, -0.4, 0.27],
  [0, -5.5, -0.45, 0.22],
])
/**
 * Thins the tube by up to 0.045, again about every 0.45 in height. x counts as well, so that the
 * stretch that runs across gets pouches too.
 */
const largeIntestine: Shape = (p) => largeWay(p) + 0.045 * Math.abs(Math.sin((p[0] * 1.2 + p[1]) * 7))

/** To and fro, each row a little lower. */
const smallIntestine = tube(
  [0, 1, 2, 3, 4].flatMap((row) => {
    // Even rows run from x = 0.92 to -0.92 and odd ones back, so each begins on the side where the
    // last one ended. The last row is narrower.
    const reach = row === 4 ? 0.6 : 0.92
    return [0, 1, 2, 3, 4].map((at): [number, number, number, number] => [
      (row % 2 ? 1 : -1) * ((at * reach) / 2 - reach),
      -2.4 - row * 0.4 + 0.1 * Math.sin(at * 2.3 + row),
      0.3 + 0.2 * Math.sin(at * 1.9 + row * 2),
      0.19,
    ])
  }),
  4,
)

/**
 * The keys become mesh names, and `make.ts` picks out by name those to be seen from behind: a new
 * name may need a change there.
 */
const all: Record<string, Organ> = {
  brain: { shape: brain, colour: '#e8a0a6', step: 0.036 },
  cerebellum: { shape: cerebellum, colour: '#d98b94' },
  'brain-stem': { shape: limb([0, 5, -0.35], [0, 4, -0.55], 0.26, 0.17), colour: '#e9c6a4' },
  windpipe: { shape: windpipe, colour: '#cfe0e6' },
  gullet: {
    shape: tube([
      [0, 4.1, -0.45, 0.15],
      [0, 2.4, -0.5, 0.15],
      [0.05, 0.6, -0.4, 0.15],
      [0.3, -0.05, -0.15, 0.16],
    ]),
    colour: '#d9826f',
  },
  'left-lung': { shape: lung(1, egg([0.45, 1.2, 0.65], [0.72, 0.85, 0.7])), colour: '#e79aa0' },
  'right-lung': { shape: lung(-1, egg([-0.1, 1.3, 0.4], [0.45, 0.8, 0.6])), colour: '#e79aa0' },
  heart: { shape: heart, colour: '#c8323a' },
  liver: { shape: liver, colour: '#8e3b2f' },
  'gall-bladder': { shape: egg([-0.75, -0.88, 0.6], [0.17, 0.33, 0.17], [0, 0, -12]), colour: '#6f9a3c' },
  stomach: { shape: stomach, colour: '#e8a877' },
  spleen: { shape: egg([1.85, -0.45, -0.5], [0.28, 0.55, 0.38], [0, 0, 14]), colour: '#7a2f4a' },
  pancreas: {
    shape: tube([
      [1.35, -0.75, -0.6, 0.14],
      [0.6, -1, -0.55, 0.19],
      [-0.1, -1.25, -0.35, 0.24],
    ]),
    colour: '#f0cf8e',
  },
  'left-kidney': { shape: kidney(1), colour: '#a2433a' },
  'right-kidney': { shape: kidney(-1), colour: '#a2433a' },
  'large-intestine': { shape: largeIntestine, colour: '#d98a6c' },
  'small-intestine': { shape: smallIntestine, colour: '#f0b59a' },
  bladder: {
    shape: blend(
      0.2,
      egg([0, -5.05, 0.35], [0.58, 0.5, 0.48]),
      limb([0, -5.4, 0.3], [0, -5.95, 0.25], 0.12, 0.09),
    ),
    colour: '#f2d36b',
  },
}

export const organs = (): Record<string, Mesh> =>
  Object.fromEntries(
    Object.entries(all).map(([name, { shape, colour, step = 0.04 }]) => [
      name,
      { skin: skinOf(shape, step), colour, rough: 0.35 },
    ]),
  )
