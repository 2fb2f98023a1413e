/*
 * Describes a human skeleton as distance functions and makes a mesh for each named bone or group
 * of bones. The shapes are put together once, when the module loads; sampling them into triangles
 * with skinOf happens anew at each call of skeleton. All bones share one space, with y going up
 * and z forwards, so neighbours meet only because their numbers agree. Bones of the sides are
 * written once, on the left, and mirrored for the right.
 */
import type { Mesh } from './gltf'
import {
  above,
  ball,
  behind,
  below,
  blend,
  box,
  egg,
  limb,
  mirrored,
  tube,
  twice,
  union,
  within,
  without,
  type Point,
  type Shape,
} from './shapes'
import { skinOf } from './skin'

type Knob = [x: number, y: number, z: number, thick: number]

/** A long bone: a shaft with knobs at its ends. */
const bone = (from: Point, to: Point, thick: number, knobs: Knob[], softness = 0.25) =>
  blend(softness, limb(from, to, thick), ...knobs.map(([x, y, z, size]) => ball([x, y, z], size)))

/** A plate: the skin of a shape, this thick. */
const plate =
  (shape: Shape, thick: number): Shape =>
  (p) =>
    Math.abs(shape(p)) - thick / 2

const skull = without(
  0.07,
  blend(
    0.3,
    egg([0, 6.1, -0.1], [0.82, 0.86, 1.02]),
    egg([0, 5.65, 0.42], [0.56, 0.52, 0.44]),
    twice(limb([0.42, 5.58, 0.72], [0.74, 5.66, 0.1], 0.1, 0.07)),
  ),
  twice(egg([0.3, 5.85, 0.98], [0.2, 0.19, 0.4])),
  egg([0, 5.52, 0.98], [0.1, 0.17, 0.3]),
  twice(egg([0.72, 5.5, 0.45], [0.16, 0.26, 0.3])),
  egg([0, 5.1, 0], [0.6, 0.35, 0.6]),
)

/**
 * No mirroring happens here: the last three rows repeat the first three with x negated, so a
 * change on one side must be made on the other too.
 */
const jaw = tube([
  [-0.68, 5.55, 0.05, 0.09],
  [-0.62, 5.05, 0.12, 0.12],
  [-0.3, 4.82, 0.7, 0.14],
  [0, 4.78, 0.82, 0.16],
  [0.3, 4.82, 0.7, 0.14],
  [0.62, 5.05, 0.12, 0.12],
  [0.68, 5.55, 0.05, 0.09],
])

/** Two rows in a bow. */
const teeth = union(
  ...[5.17, 4.99].flatMap((y) =>
    [-4, -3, -2, -1, 0, 1, 2, 3, 4].map((at) => {
      const angle = at * 0.26
      const place: Point = [Math.sin(angle) * 0.42, y, 0.42 + Math.cos(angle) * 0.42]
      // 57 is close to 180 / π, which makes the turn one in degrees: the outermost tooth, at 1.04
      // radians, is turned by about 59.
      return box(place, [0.05, 0.1, 0.05], 0.03, [0, angle * 57, 0])
    }),
  ),
)

/** How far back the spine lies at each height. */
const spine = (y: number) => -0.32 - 0.22 * Math.sin((y - 0.6) * 0.95) * (y > 3 ? 1 : 0.9)

/** A body like a coin, with a spur to the back and one to each side. */
function vertebra(y: number, wide: number, high: number): Shape {
  const z = spine(y)
  const end = z - wide * 0.7
  return blend(
    0.05,
    within(0.06, egg([0, y, z], [wide, high * 1.9, wide * 0.8]), above(y - high), below(y + high)),
    limb([0, y, end], [0, y - high * 1.2, end - 0.36], 0.07, 0.05),
    twice(limb([wide * 0.5, y, z - wide * 0.6], [wide * 1.7, y + 0.02, z - wide * 0.8], 0.06, 0.05)),
  )
}

/**
 * The top must be the larger number: step is then negative and -step * 0.4 a positive half height,
 * so a body fills 80 percent of its share and leaves a gap. For the neck, step is about -0.147 and
 * the first centre 4.906. Widths stop one part short of wide: the neck ends with 0.224 and the
 * chest goes on with 0.23.
 */
function vertebrae(count: number, [top, bottom]: [number, number], [narrow, wide]: [number, number]): Shape {
  const step = (bottom - top) / count
  return union(
    ...Array.from({ length: count }, (_, at) =>
      vertebra(top + step * (at + 0.5), narrow + ((wide - narrow) * at) / count, -step * 0.4),
    ),
  )
}

/** From top to bottom: how far each reaches to the side and forwards, and which part of the way round it goes. */
const ribs: [side: number, front: number, round: number][] = [
  [0.62, 0.5, 1],
  [0.88, 0.66, 1],
  [1.04, 0.78, 1],
  [1.14, 0.86, 1],
  [1.2, 0.92, 1],
  [1.24, 0.95, 1],
  [1.26, 0.97, 1],
  [1.25, 0.96, 0.9],
  [1.22, 0.9, 0.84],
  [1.15, 0.8, 0.78],
  [1.02, 0.6, 0.55],
  [0.85, 0.4, 0.42],
]

const leftRibs = union(
  ...ribs.map(([side, front, round], rib) => {
    // The ribs must keep pace with the chest vertebrae, which are spaced elsewhere: those centres
    // run from 3.846 to 1.554, these heights from 3.85 to 1.595.
    const y = 3.85 - rib * 0.205
    // Lifts only the last two of the eleven points, by one and two times this value: from the
    // sixth rib on, the front end comes up by 0.256.
    const rise = rib > 4 ? 0.128 : rib > 2 ? 0.08 : 0
    return tube(
      Array.from({ length: 11 }, (_, at): Knob => {
        // 0 is at the spine, π in front. A full rib comes back to x 0.1 there; the last one stops
        // at 0.42 π, still out at the side, near x 0.91.
        const angle = (at / 10) * round * Math.PI
        const drop = Math.sin(angle / 2) * (0.45 + rib * 0.05) - rise * Math.max(0, at - 8)
        const z = spine(y) + 0.02 + front * (1 - Math.cos(angle)) - 0.1 * Math.sin(angle)
        return [0.1 + side * 0.98 * Math.sin(angle), y - drop, z, 0.062]
      }),
      3,
    )
  }),
)

const breastbone = blend(
  0.1,
  box([0, 3.3, 1.13], [0.2, 0.18, 0.07], 0.06, [-12, 0, 0]),
  box([0, 2.6, 1.33], [0.12, 0.6, 0.06], 0.06, [-12, 0, 0]),
)

const sacrum = blend(
  0.1,
  within(0.08, egg([0, -0.1, -0.62], [0.42, 0.75, 0.25], [18, 0, 0]), below(0.3)),
  limb([0, -0.7, -0.75], [0, -1, -0.55], 0.1, 0.05),
)

const collarbone = tube([
  [0.16, 3.55, 1.05, 0.09],
  [0.6, 3.7, 0.95, 0.075],
  [1.05, 3.82, 0.55, 0.075],
  [1.45, 3.85, 0.15, 0.09],
])

const shoulderBlade = blend(
  0.08,
  within(0.05, egg([0.95, 2.95, -0.78], [0.48, 0.82, 0.4], [8, -22, 12]), ([x, y, z]) => {
    // A tilted slab through the centre of the egg, 0.1 thick along z. The value isn't divided by
    // the length of its slope, so it is about 9 percent larger than the true distance; the doubt
    // in skin.ts leaves more room than that.
    return Math.abs(z + 0.78 - (x - 0.95) * 0.42 + (y - 2.95) * 0.1) - 0.05
  }),
  limb([0.65, 3.35, -0.95], [1.45, 3.75, -0.2], 0.06, 0.1),
)

/** A bowl that is open in front, and a ring below it with the socket of the leg. */
const hipBone = without(
  0.05,
  blend(
    0.12,
    within(
      0.08,
      plate(egg([0.1, 0.6, 0.2], [1.3, 1.15, 0.95]), 0.13),
      above(-0.25),
      behind([-0.25, 1, 0.1], 0.62),
      behind([-1, 0, 0], -0.36),
      behind([0, 0.45, 1], 0.72),
    ),
    tube([
      [0.82, -0.1, 0.1, 0.2],
      [0.5, -0.3, 0.55, 0.12],
      [0.1, -0.42, 0.72, 0.13],
    ]),
    tube([
      [0.82, -0.15, 0, 0.18],
      [0.66, -0.8, -0.15, 0.15],
      [0.42, -0.85, 0.25, 0.1],
      [0.12, -0.5, 0.66, 0.12],
    ]),
    ball([0.86, -0.1, 0.08], 0.27),
  ),
  ball([1.06, -0.12, 0.1], 0.22),
)

/**
 * The first knob belongs to the socket cut into hipBone around [1.06, -0.12, 0.1], the last two to
 * the upper knobs of the shin bone: move them together.
 */
const thighBone = bone([1.05, -0.35, 0.05], [0.78, -3.1, 0], 0.14, [
  [0.9, -0.1, 0.1, 0.2],
  [1.14, -0.25, 0.02, 0.19],
  [0.62, -3.2, -0.02, 0.2],
  [0.92, -3.2, -0.02, 0.2],
])

/** Four fingers and a thumb; the palm looks forward. */
function handBones(): Shape {
  const bones: Shape[] = []
  const fingers: [side: number, length: number][] = [
    [0.26, 0.5],
    [0.09, 0.54],
    [-0.08, 0.5],
    [-0.25, 0.4],
  ]
  for (const [side, length] of fingers) {
    let y = -0.86
    ;[0.5, 0.36, 0.24, 0.18].forEach((part, at) => {
      // Leans the finger outwards on its way down and fans it out by its side. A part ends with
      // spread 1 + 0.15 * at, which is where the next begins, so the line has no kink at a joint.
      // The first finger goes from x 2.82 to 2.92 in its first part.
      const x = (height: number, spread: number) => 2.56 + (-0.5 - height) * 0.12 + side * spread
      const end = y - (part * length) / 0.5
      const from: Point = [x(y, 0.85 + 0.15 * at), y, 0.1]
      const to: Point = [x(end, 1 + 0.15 * at), end, 0.1]
      bones.push(
        bone(
          from,
          to,
          0.045,
          [
            [...from, 0.065],
            [...to, 0.06],
          ],
          0.05,
        ),
      )
      // The gap is smaller than the two knobs beside it (0.06 and 0.065), so the parts touch but
      // can still be told apart.
      y = end - 0.05
    })
  }
  const thumb: [Point, Point][] = [
    [
      [2.88, -0.72, 0.12],
      [3.12, -1, 0.14],
    ],
    [
      [3.16, -1.05, 0.14],
      [3.3, -1.3, 0.16],
    ],
    [
      [3.33, -1.35, 0.16],
      [3.41, -1.53, 0.17],
    ],
  ]
  for (const [from, to] of thumb) {
    bones.push(
      bone(
        from,
        to,
        0.05,
        [
          [...from, 0.07],
          [...to, 0.06],
        ],
        0.05,
      ),
    )
  }
  // Heights are the keys, and keys of an object become strings, hence the Number(y) below. Three
  // balls lie in the upper row, four in the lower.
  const wrist = { [-0.6]: [0.18, 0, -0.18], [-0.74]: [0.24, 0.08, -0.08, -0.24] }
  for (const [y, places] of Object.entries(wrist))
    for (const x of places) bones.push(ball([2.57 + x, Number(y), 0.1], 0.1))
  return union(...bones)
}

function footBones(): Shape {
  const bones = [
    blend(0.1, egg([0.78, -6.72, -0.45], [0.18, 0.2, 0.32]), egg([0.78, -6.58, -0.02], [0.2, 0.15, 0.26])),
    egg([0.7, -6.66, 0.32], [0.17, 0.13, 0.16]),
    egg([0.94, -6.72, 0.26], [0.14, 0.12, 0.18]),
  ]
  for (let toe = 0; toe < 5; toe++) {
    const x = 0.6 + toe * 0.135
    const z = -toe * 0.05
    const from: Point = [x, -6.75 - 0.01 * toe, 0.52]
    // Toe 0 is the big one, nearest to the middle of the body. The factor toe - 1 leans it inwards
    // by 0.05, keeps the next one straight and spreads the last by 0.15.
    const middle: Point = [x + (toe - 1) * 0.05, -6.85, 1 + z]
    const joint: Point = [x + (toe - 1) * 0.06, -6.88, 1.06 + z]
    const tip: Point = [x + (toe - 1) * 0.07, -6.9, (toe ? 1.28 : 1.36) - toe * 0.07]
    bones.push(
      bone(
        from,
        middle,
        toe ? 0.045 : 0.07,
        [
          [...from, 0.07],
          [...middle, 0.065],
        ],
        0.05,
      ),
      bone(
        joint,
        tip,
        toe ? 0.04 : 0.06,
        [
          [...joint, 0.055],
          [...tip, 0.05],
        ],
        0.05,
      ),
    )
  }
  return union(...bones)
}

const middleBones: Record<string, Shape> = {
  skull,
  jaw,
  teeth,
  'neck-vertebrae': vertebrae(7, [4.98, 3.95], [0.19, 0.23]),
  'chest-vertebrae': vertebrae(12, [3.95, 1.45], [0.23, 0.3]),
  'lower-back-vertebrae': vertebrae(5, [1.45, 0.25], [0.32, 0.37]),
  breastbone,
  sacrum,
}

/** On the left, where x is more than 0. */
const sideBones: Record<string, Shape> = {
  ribs: leftRibs,
  collarbone,
  'shoulder-blade': shoulderBlade,
  'upper-arm-bone': bone([1.62, 3.4, -0.1], [2, 1.5, -0.15], 0.13, [
    [1.56, 3.5, -0.1, 0.27],
    [1.9, 1.42, -0.15, 0.17],
    [2.1, 1.4, -0.15, 0.17],
  ]),
  radius: bone([2.14, 1.15, -0.05], [2.68, -0.42, 0.15], 0.08, [
    [2.14, 1.16, -0.05, 0.12],
    [2.68, -0.42, 0.13, 0.13],
  ]),
  ulna: bone([1.96, 1.25, -0.24], [2.42, -0.42, 0.05], 0.08, [
    [1.95, 1.32, -0.28, 0.15],
    [2.42, -0.42, 0.05, 0.09],
  ]),
  'hand-bones': handBones(),
  'hip-bone': hipBone,
  'thigh-bone': thighBone,
  kneecap: egg([0.77, -3.22, 0.36], [0.17, 0.2, 0.09]),
  'shin-bone': bone([0.74, -3.6, 0], [0.74, -6.3, -0.1], 0.13, [
    [0.62, -3.52, 0, 0.17],
    [0.88, -3.52, 0, 0.17],
    [0.7, -6.33, -0.08, 0.16],
  ]),
  'calf-bone': bone([1.04, -3.72, -0.14], [0.96, -6.4, -0.14], 0.06, [
    [1.04, -3.72, -0.14, 0.1],
    [0.97, -6.45, -0.12, 0.1],
  ]),
  'foot-bones': footBones(),
}

/**
 * Gives 34 meshes: 8 from the middle under their own names, and 13 from the side twice, with left-
 * or right- in front. The copy keeps middleBones unchanged from call to call. A bone must lie
 * within the space that roomOf searches, x ±3.9, y ±7.4 and z ±2.1, or its skin is cut off.
 */
export function skeleton(): Record<string, Mesh> {
  const shapes = { ...middleBones }
  for (const [name, shape] of Object.entries(sideBones)) {
    shapes[`left-${name}`] = shape
    shapes[`right-${name}`] = mirrored(shape)
  }
  return Object.fromEntries(
    Object.entries(shapes).map(([name, shape]) => [
      name,
      { skin: skinOf(shape, 0.034), colour: name === 'teeth' ? '#ffffff' : '#eee3c8', rough: 0.6 },
    ]),
  )
}
