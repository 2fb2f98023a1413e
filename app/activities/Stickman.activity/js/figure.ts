import { at, boneLengths, joints, type Point, type Pose } from './skeleton'

/** How far a bone may be off before it is corrected. */
const tolerance = 0.5

export const createStickmanJoints = (x: number, y: number): Pose =>
  joints.map(([name, dx, dy]) => ({ x: x + dx, y: y + dy, name }))

/** Thousandths of a pixel are enough, and keep journals and messages short. */
export const short = (value: number): number => Math.round(value * 1000) / 1000

/** Gives every bone its length again: its outer end moves on the line from the inner one. */
export function enforceJointDistances(pose: Pose): Pose {
  const corrected = pose.map((joint) => ({ ...joint }))
  for (const [parent, child, length] of boneLengths) {
    const from = corrected[at[parent]]!
    const to = corrected[at[child]]!
    const distance = Math.hypot(to.x - from.x, to.y - from.y)
    if (distance === 0 || Math.abs(distance - length) <= tolerance) continue
    to.x = from.x + ((to.x - from.x) * length) / distance
    to.y = from.y + ((to.y - from.y) * length) / distance
  }
  return corrected.map(({ x, y, name }) => ({ x: short(x), y: short(y), name }))
}

export const moved = (pose: Pose, dx: number, dy: number): Pose =>
  pose.map(({ x, y, name }) => ({ x: x + dx, y: y + dy, name }))

export interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** Round all joints of these poses; null without any. */
export function boxOf(poses: readonly Pose[]): Box | null {
  const box = { left: Infinity, top: Infinity, right: -Infinity, bottom: -Infinity }
  for (const { x, y } of poses.flat()) {
    box.left = Math.min(box.left, x)
    box.top = Math.min(box.top, y)
    box.right = Math.max(box.right, x)
    box.bottom = Math.max(box.bottom, y)
  }
  return poses.length > 0 ? box : null
}

export const middleOf = ({ left, top, right, bottom }: Box): Point => ({
  x: (left + right) / 2,
  y: (top + bottom) / 2,
})
