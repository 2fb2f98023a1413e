import { enforceJointDistances, moved } from './figure'
import { at, boneLengths, jointNames, type JointName, type Point, type Pose } from './skeleton'

/** What a joint does when it is taken: it moves the figure, turns a part of it, or is pulled itself. */
export type Grip = 'move' | 'turn' | 'pull'

interface Turn {
  /** Round which joint. */
  pivot: JointName
  /** What turns along. */
  children: readonly JointName[]
}

const arms = ['leftElbow', 'leftHand', 'rightElbow', 'rightHand'] as const

const turns: Partial<Record<JointName, Turn>> = {
  middle: { pivot: 'hips', children: ['body', 'head', ...arms] },
  body: { pivot: 'middle', children: ['head', ...arms] },
  leftElbow: { pivot: 'body', children: ['leftHand'] },
  rightElbow: { pivot: 'body', children: ['rightHand'] },
  leftKnee: { pivot: 'hips', children: ['leftFoot'] },
  rightKnee: { pivot: 'hips', children: ['rightFoot'] },
}

export const gripOf = (joint: JointName): Grip => (joint === 'hips' ? 'move' : turns[joint] ? 'turn' : 'pull')

/** What a child is doing with a figure right now, as the others are told. */
export type Movement = {
  id: string
  jointIndex: number
} & (
  | { movementType: 'drag_whole' }
  | { movementType: 'rotate'; angle: number }
  | { movementType: 'drag_joint'; position: Point }
)

export function movementOf(id: string, pose: Pose, joint: JointName, from: Point, to: Point): Movement {
  const common = { id, jointIndex: at[joint] }
  const turn = turns[joint]
  if (turn) return { ...common, movementType: 'rotate', angle: angleOf(pose[at[turn.pivot]]!, from, to) }
  if (joint === 'hips') return { ...common, movementType: 'drag_whole' }
  return { ...common, movementType: 'drag_joint', position: to }
}

/** The pose after a joint was taken at one place and led to another. */
export function posed(pose: Pose, joint: JointName, from: Point, to: Point): Pose {
  const turn = turns[joint]
  if (turn) return turned(pose, joint, turn, from, to)
  if (joint === 'hips') return enforceJointDistances(moved(pose, to.x - from.x, to.y - from.y))
  const pulled = pose.map((one, index) => (index === at[joint] ? { ...one, ...to } : one))
  // Right on the joint that holds it, it has no direction.
  const lost = pose.some(({ x, y }, index) => index !== at[joint] && x === to.x && y === to.y)
  return lost ? pose : enforceJointDistances(pulled)
}

function turned(pose: Pose, joint: JointName, { pivot, children }: Turn, from: Point, to: Point): Pose {
  const centre = pose[at[pivot]]!
  const angle = angleOf(centre, from, to)
  const turning = new Set<string>([joint, ...children])
  return enforceJointDistances(
    pose.map((one) =>
      turning.has(one.name) ? { ...one, ...rotatePointAroundPivot(one, centre, angle) } : one,
    ),
  )
}

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y)
const getAngle = (from: Point, to: Point) => Math.atan2(to.y - from.y, to.x - from.x)
const angleOf = (centre: Point, from: Point, to: Point) => getAngle(centre, to) - getAngle(centre, from)

function rotatePointAroundPivot({ x, y }: Point, pivot: Point, angle: number): Point {
  const [dx, dy] = [x - pivot.x, y - pivot.y]
  return {
    x: pivot.x + dx * Math.cos(angle) - dy * Math.sin(angle),
    y: pivot.y + dx * Math.sin(angle) + dy * Math.cos(angle),
  }
}

/** In the order in which they are tried: where two are in reach, the first one wins. */
const reach: readonly (readonly [JointName, number])[] = [
  ['hips', 12],
  ['middle', 10],
  ['body', 10],
  ['head', 15],
  ['leftElbow', 8],
  ['rightElbow', 8],
  ['leftKnee', 8],
  ['rightKnee', 8],
  ['leftHand', 8],
  ['rightHand', 8],
  ['leftFoot', 8],
  ['rightFoot', 8],
]

/** Whether a place lies on the head or a limb. */
export const onBody = (pose: Pose, point: Point): boolean =>
  distance(pose[at.head]!, point) < 17 ||
  boneLengths.some(([from, to]) => toLine(pose[at[from]]!, pose[at[to]]!, point) < 8)

/** Null unless the hips of a figure are within reach. */
export const hipsAt = (pose: Pose, point: Point, radius: number): JointName | null =>
  distance(pose[at.hips]!, point) < radius ? 'hips' : null

function toLine(from: Point, to: Point, point: Point): number {
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  const part = ((point.x - from.x) * dx + (point.y - from.y) * dy) / (dx * dx + dy * dy || 1)
  const on = Math.max(0, Math.min(1, part))
  return distance({ x: from.x + on * dx, y: from.y + on * dy }, point)
}

/** The joint that a press takes. A finger, which hides what it presses, takes the nearest one within `finger`. */
export function jointAt(pose: Pose, point: Point, finger = 0): JointName | null {
  const distances = pose.map((joint) => distance(joint, point))
  const exact = reach.find(([name, radius]) => distances[at[name]]! < radius)
  if (exact) return exact[0]
  const nearest = Math.min(...distances)
  return nearest < finger ? jointNames[distances.indexOf(nearest)]! : null
}
