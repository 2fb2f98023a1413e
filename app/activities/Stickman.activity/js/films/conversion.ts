import { createStickmanJoints } from '../figure'
import { at, jointNames, type JointName, type Point, type Pose } from '../skeleton'
import { found, type Part, type Person } from './keypoints'

/** From the nose to the hips of every figure that comes from a film. */
const height = 80

/** Which part of a person leads a joint, and how surely it must have been seen. */
const leads: Partial<Record<JointName, [Part, number]>> = {
  leftKnee: ['leftKnee', 0.15],
  leftFoot: ['leftAnkle', 0.15],
  rightKnee: ['rightKnee', 0.15],
  rightFoot: ['rightAnkle', 0.15],
  leftElbow: ['leftElbow', 0.1],
  leftHand: ['leftWrist', 0.1],
  rightElbow: ['rightElbow', 0.1],
  rightHand: ['rightWrist', 0.1],
}

/** From the head down: each second joint comes near enough to the first. */
const bones: [JointName, JointName][] = [
  ['head', 'body'],
  ['body', 'middle'],
  ['middle', 'hips'],
  ['hips', 'leftKnee'],
  ['leftKnee', 'leftFoot'],
  ['hips', 'rightKnee'],
  ['rightKnee', 'rightFoot'],
  ['body', 'leftElbow'],
  ['leftElbow', 'leftHand'],
  ['body', 'rightElbow'],
  ['rightElbow', 'rightHand'],
]
const [shortest, longest] = [20, 60]

/** A figure in the pose of a person, with its hips at a place; null when nose or hips can't be seen. */
export function convertPoseToStickman(person: Person, place: Point): Pose | null {
  const nose = found(person, 'nose')
  const hips = middle(found(person, 'leftHip'), found(person, 'rightHip'))
  if (!nose || !hips) return null
  const neck = { x: nose.x, y: nose.y + 0.4 * (hips.y - nose.y) }
  const shoulders = middle(found(person, 'leftShoulder'), found(person, 'rightShoulder')) ?? neck
  const distance = Math.abs(hips.y - nose.y)
  const scale = distance > 20 ? height / distance : 1
  const toPlace = ({ x, y }: Point) => ({
    x: place.x + (x - hips.x) * scale,
    y: place.y + (y - hips.y) * scale,
  })

  const body = toPlace(shoulders)
  const trunk: Partial<Record<JointName, Point>> = {
    head: toPlace(nose),
    body,
    hips: place,
    middle: middle(body, place)!,
  }
  const standing = createStickmanJoints(place.x, place.y)
  return enforceBasicConstraints(
    jointNames.map((name, index) => {
      const [part, least] = leads[name] ?? []
      const seen = part && found(person, part, least)
      const { x, y } = trunk[name] ?? (seen ? toPlace(seen) : standing[index]!)
      return { x, y, name }
    }),
  )
}

/** Halfway between two places, or the one that there is. */
function middle(a: Point | null, b: Point | null): Point | null {
  return a && b ? { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 } : (a ?? b)
}

function enforceBasicConstraints(pose: Pose): Pose {
  const joints = pose.map((joint) => ({ ...joint }))
  for (const [parent, child] of bones) {
    const from = joints[at[parent]]!
    const to = joints[at[child]]!
    const distance = Math.hypot(to.x - from.x, to.y - from.y)
    if (distance === 0) continue
    const scale = Math.max(shortest, Math.min(longest, distance)) / distance
    to.x = from.x + (to.x - from.x) * scale
    to.y = from.y + (to.y - from.y) * scale
  }
  return joints
}
