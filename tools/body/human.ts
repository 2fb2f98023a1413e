/*
 * Builds a child's body from distance functions and returns it as named meshes. The shapes are
 * first melted into one skin, which `human` hands to `cutApart` together with a shape for each
 * part, so the parts come from a common surface. Paired parts are drawn once, where x is more than
 * 0, and are mirrored by `twice` or `onlyThere`. Eyes, eyebrows, mouth and hair get skins of their
 * own and are added afterwards.
 */
import type { Mesh } from './gltf'
import {
  above,
  behind,
  below,
  blend,
  box,
  egg,
  limb,
  soft,
  tube,
  twice,
  within,
  without,
  type Point,
  type Shape,
} from './shapes'
import { cutApart, skinOf } from './skin'

const colours = { skin: '#dfa67c', trunks: '#2f7fd1', hair: '#4a2f1f', eye: '#2a1d18', mouth: '#b5433f' }

const head = blend(0.45, egg([0, 5.85, -0.05], [1.02, 1.12, 1.05]), egg([0, 5.3, 0.2], [0.78, 0.62, 0.74]))
const neck = limb([0, 4.9, -0.12], [0, 4.1, -0.15], 0.36, 0.42)
const nose = egg([0, 5.5, 1.02], [0.13, 0.12, 0.14])
const chest = blend(
  0.7,
  egg([0, 2.95, -0.08], [1.12, 1.2, 0.68]),
  limb([0, 3.75, -0.15], [1, 3.6, -0.15], 0.32, 0.34),
)
const belly = egg([0, 1.35, 0.02], [1, 1.3, 0.7])
/**
 * The second egg lies only at x = 0.5; `twice` makes two of it, here as in the whole skin.
 */
const hips = blend(0.6, egg([0, 0.3, -0.05], [1.1, 0.8, 0.74]), egg([0.5, 0.05, -0.3], [0.55, 0.6, 0.5]))
const torso = blend(0.7, chest, belly, hips)

// What is there twice is drawn on the left of the body, where x is more than 0.
const ear = without(
  0.1,
  egg([1.05, 5.62, -0.05], [0.13, 0.3, 0.2], [0, 20, 0]),
  egg([1.16, 5.62, 0.04], [0.08, 0.18, 0.11]),
)
const arm = tube([
  [1.28, 3.5, -0.15, 0.42],
  [1.6, 2.75, -0.16, 0.36],
  [1.95, 1.6, -0.2, 0.26],
  [2.12, 1.05, -0.16, 0.27],
  [2.5, -0.3, 0.08, 0.17],
])
const leg = tube([
  [0.6, 0.1, -0.05, 0.62],
  [0.66, -1.2, 0, 0.56],
  [0.7, -2.7, 0.03, 0.4],
  [0.72, -3.25, 0.04, 0.39],
  [0.74, -4.3, -0.1, 0.38],
  [0.76, -5.6, -0.14, 0.25],
  [0.77, -6.4, -0.15, 0.22],
])
const hand = openHand()
const foot = bareFoot()

/** The palm looks forward, the thumb away from the body. */
function openHand(): Shape {
  // Turned by 14 degrees, so that its lower end points away from the body, as the forearm does.
  const palm = box([2.66, -0.82, 0.14], [0.36, 0.42, 0.15], 0.14, [0, 0, 14])
  const fingers: [root: number, tip: number, length: number][] = [
    [0.27, 0.4, 0.66],
    [0.09, 0.14, 0.78],
    [-0.09, -0.12, 0.72],
    [-0.26, -0.37, 0.54],
  ]
  // The tips lie further apart than the roots, so the fingers spread: the first goes from x = 3.03
  // to 3.3.
  const long = fingers.map(([root, tip, length]) =>
    limb([2.76 + root, -1.1 + root / 4, 0.15], [2.9 + tip, -1.14 - length + tip / 4, 0.2], 0.088, 0.07),
  )
  const thumb = tube([
    [2.78, -0.58, 0.18, 0.13],
    [3.08, -0.84, 0.26, 0.11],
    [3.24, -1.12, 0.32, 0.085],
  ])
  // The fingers get a small softness: `soft` takes up to a quarter of it off the distance, and
  // with more they would grow together at their roots.
  return blend(0.05, blend(0.16, palm, thumb), ...long)
}

function bareFoot(): Shape {
  const sole = blend(
    0.3,
    limb([0.78, -6.72, -0.22], [0.88, -6.8, 0.6], 0.27, 0.19),
    egg([0.9, -6.8, 0.55], [0.36, 0.18, 0.4]),
  )
  const toes: [x: number, z: number, thick: number][] = [
    [0.66, 0.98, 0.13],
    [0.85, 1.0, 0.095],
    [1.0, 0.94, 0.09],
    [1.13, 0.86, 0.085],
    [1.24, 0.76, 0.08],
  ]
  return blend(
    0.06,
    sole,
    ...toes.map(([x, z, thick]) => limb([x, -6.85, z - 0.3], [x, -6.87, z], thick, thick)),
  )
}

/** The whole skin in one piece: what lies at a joint bulges a little. */
const whole = twice((p) => {
  // Each joint has its own softness. Hand and arm, like foot and leg, are joined before they meet
  // the trunk.
  let skin = soft(torso(p), neck(p), 0.5)
  skin = soft(skin, head(p), 0.6)
  skin = soft(skin, soft(arm(p), hand(p), 0.25), 0.3)
  skin = soft(skin, soft(leg(p), foot(p), 0.3), 0.35)
  skin = soft(skin, ear(p), 0.06)
  return soft(skin, nose(p), 0.15)
})

/**
 * An almost hard cut. Neighbouring parts share a bound, such as 2.9 for shoulder and upper arm, so
 * that no gap is left. A bound of 9 lies beyond the body and cuts nothing.
 */
const between = (low: number, high: number, shape: Shape) => within(0.01, shape, above(low), below(high))
/**
 * The plane between front and back: chest and belly keep z above -0.12, the back keeps z below it.
 */
const back = -0.12

const middleParts: Record<string, Shape> = {
  head: twice(head),
  nose,
  neck,
  chest: within(0.01, twice(chest), behind([0, 0, -1], -back)),
  belly: within(0.01, belly, behind([0, 0, -1], -back)),
  back: within(0.01, twice(blend(0.7, chest, belly)), behind([0, 0, 1], back)),
  hips: twice(between(-0.55, 9, hips)),
}
const sideParts: Record<string, Shape> = {
  ear,
  shoulder: between(2.9, 9, arm),
  'upper-arm': between(1.72, 2.9, arm),
  elbow: between(1.12, 1.72, arm),
  forearm: between(-0.28, 1.12, arm),
  hand,
  thigh: between(-2.75, 9, leg),
  knee: between(-3.6, -2.75, leg),
  'lower-leg': between(-6.25, -3.6, leg),
  foot,
}

/**
 * For side -1, a point at x = -1.5 is measured as if at 1.5, and one at x = 1.5 is 9 away, too far
 * to belong to the part.
 */
const onlyThere =
  (side: number, shape: Shape): Shape =>
  ([x, y, z]) =>
    x * side < 0 ? 9 : shape([x * side, y, z])

const sides = [
  ['left', 1],
  ['right', -1],
] as const

/** A child in bathing trunks. */
export function human(): Record<string, Mesh> {
  // A copy, so that the sides added here don't end up in `middleParts`.
  const parts = { ...middleParts }
  for (const [name, shape] of Object.entries(sideParts))
    for (const [side, sign] of sides) parts[`${side}-${name}`] = onlyThere(sign, shape)
  const skins = cutApart(skinOf(whole, 0.036), parts)
  const meshes: Record<string, Mesh> = {}
  for (const [name, skin] of Object.entries(skins)) {
    meshes[name] = { skin, colour: name === 'hips' ? colours.trunks : colours.skin, rough: 0.65 }
  }

  const add = (name: string, shape: Shape, colour: string, rough = 0.9, step = 0.02) =>
    (meshes[name] = { skin: skinOf(shape, step), colour, rough })
  for (const [side, sign] of sides) {
    // Turns the thin axis of the eye outwards, along the curve of the face, to the other side for
    // the right eye.
    const turned: Point = [0, sign * 20, 0]
    add(`${side}-eye`, egg([sign * 0.38, 5.82, 0.93], [0.12, 0.17, 0.07], turned), colours.eye, 0.15)
    add(
      `${side}-eyebrow`,
      tube([
        [sign * 0.24, 6.13, 0.95, 0.03],
        [sign * 0.4, 6.19, 0.9, 0.04],
        [sign * 0.56, 6.13, 0.82, 0.03],
      ]),
      colours.hair,
    )
  }
  add(
    'mouth',
    tube([
      [-0.3, 5.2, 0.83, 0.03],
      [-0.16, 5.08, 0.91, 0.05],
      [0, 5.04, 0.94, 0.055],
      [0.16, 5.08, 0.91, 0.05],
      [0.3, 5.2, 0.83, 0.03],
    ]),
    colours.mouth,
    0.6,
  )
  // `hair` is declared further down, so `human` can only be called once the module has loaded.
  add('hair', hair, colours.hair, 0.9, 0.04)
  return meshes
}

/** The head once more, larger and in waves, without face and ears. */
const hair = without(
  0.12,
  (p) => {
    // The wave lies between -1 and 1, so the hair stands 0.10 to 0.16 off the head. It takes x
    // with its sign, so the two sides differ.
    const wave = Math.sin(p[0] * 9 + 3 * Math.sin(p[1] * 4)) * Math.sin(p[1] * 5 + 2)
    return twice(head)(p) - 0.13 - 0.03 * wave
  },
  ([, y, z]) => 0.55 * (y - 6.42) - (z - 0.38) * 0.8,
  below(5),
  twice(egg([1.1, 5.55, 0.1], [0.3, 0.42, 0.36])),
)
