import { expect, it } from 'vitest'
import { createStickmanJoints, enforceJointDistances } from './figure'
import { framesFrom, stepsOf, withoutFrame, withPose, type Frames } from './frames'
import { jointAt, posed } from './posing'
import { at, boneLengths, type Pose } from './skeleton'

const standing = enforceJointDistances(createStickmanJoints(0, 0))
const [hand, elbow, hips] = [standing[at.rightHand]!, standing[at.rightElbow]!, standing[at.hips]!]

const distance = (a: { x: number; y: number }, b: { x: number; y: number }) =>
  Math.hypot(a.x - b.x, a.y - b.y)
const isWhole = (pose: Pose) =>
  boneLengths.every(([from, to, length]) => Math.abs(distance(pose[at[from]]!, pose[at[to]]!) - length) < 0.6)
/** Hips and right hand of each frame, rounded. */
const tracks = (frames: Frames) =>
  frames.map((pose) =>
    [at.hips, at.rightHand].flatMap((joint) => [pose[joint]!.x, pose[joint]!.y].map(Math.round)),
  )

it('gives a new figure bones of the right length', () => {
  const places = [standing[at.leftKnee], standing[at.leftFoot], standing[at.leftElbow], standing[at.leftHand]]
  expect(places.map((joint) => [joint!.x, joint!.y].map((value) => Number(value.toFixed(3))))).toEqual([
    [-14.045, 52.453],
    [-19.589, 92.067],
    [-37.139, -30.144],
    [-40.531, -0.337],
  ])
})

it('keeps every bone’s length, whatever a child does with the figure', () => {
  const pulled = posed(standing, 'rightHand', hand, { x: 500, y: elbow.y })
  expect(pulled[at.rightHand]!.x).toBeCloseTo(elbow.x + 30)
  expect(pulled[at.rightElbow]).toEqual(elbow)

  const bent = posed(standing, 'body', standing[at.body]!, { x: 30, y: -15 })
  expect(bent[at.middle]).toEqual(standing[at.middle])
  expect(bent[at.head]!.x).toBeCloseTo(50)

  const bowed = posed(bent, 'middle', bent[at.middle]!, { x: 30, y: 15 })
  expect(bowed[at.leftFoot]).toEqual(standing[at.leftFoot])

  const lost = posed(standing, 'head', standing[at.head]!, standing[at.body]!)
  expect([pulled, bent, bowed, lost].filter((pose) => !isWhole(pose))).toEqual([])
})

it.each([
  ['the head from a little above', 'head', { x: 0, y: -76 }, 0],
  ['nothing beside a hand', null, { x: hand.x + 11, y: hand.y }, 0],
  ['the hand beside a finger', 'rightHand', { x: hand.x + 11, y: hand.y }, 24],
  ['the hips first', 'hips', { x: hips.x, y: hips.y - 11 }, 0],
])('takes %s', (_, joint, point, finger) => {
  expect(jointAt(standing, point, finger)).toBe(joint)
})

const step = (pose: Pose, x: number, y: number) => posed(pose, 'hips', { x: 0, y: 0 }, { x, y })
const second = step(standing, 10, 0)
const walk = [standing, second, step(second, 0, 5)]

it.each([
  ['frames follow the first one', withPose(walk, 0, step(standing, 100, 0)), [100, 110, 110]],
  ['frames before a changed one stay', withPose(walk, 1, step(standing, 100, 0)), [0, 100, 100]],
  ['without the first frame the others stay', withoutFrame(walk, 0), [10, 10]],
  ['without a later frame its movement is gone', withoutFrame(walk, 1), [0, 0]],
  ['without the last frame the others stay', withoutFrame(walk, 2), [0, 10]],
])('%s', (_, frames, hips) => {
  expect(tracks(frames).map(([x]) => x)).toEqual(hips)
  expect(frames.filter((pose) => !isWhole(pose))).toEqual([])
})

it('comes back from the journal as it was, also after many frames', () => {
  const turning = Array.from({ length: 150 }, (_, index) =>
    posed(standing, 'rightElbow', elbow, { x: Math.cos(index / 7) * 50, y: Math.sin(index / 7) * 50 }),
  )
  expect(tracks(framesFrom(turning[0]!, stepsOf(turning)))).toEqual(tracks(turning))
})
