import { fields, isList, isNumber, isWhole } from 'vorla-web/kit/checks'
import { framesFrom, type Delta, type Frames } from './frames'
import { jointNames, type Joint, type Pose } from './skeleton'

const farthest = 100_000
const mostFrames = 3000
export const mostStickmen = 200

const isPlace = (value: unknown): value is number => isNumber(value, -farthest, farthest)

/** Twelve joints from a journal or another child; null for anything else. */
export function readPose(value: unknown): Pose | null {
  if (!isList(value, jointNames.length) || value.length < jointNames.length) return null
  const pose = value.flatMap((joint, index): Joint[] => {
    const { x, y } = fields(joint)
    return isPlace(x) && isPlace(y) ? [{ x, y, name: jointNames[index]! }] : []
  })
  return pose.length === jointNames.length ? pose : null
}

/** A whole animation. A step that can't be read is left out, and the figure stands still there. */
export function readFrames(base: unknown, steps: unknown): Frames | null {
  const first = readPose(base)
  const list = Array.isArray(steps) ? steps.slice(0, mostFrames) : []
  return first && framesFrom(first, list.filter((step) => Array.isArray(step)).map(readStep))
}

const readStep = (value: unknown): readonly Delta[] =>
  jointNames.map((name, index) => {
    const { dx, dy } = fields((value as unknown[])[index])
    return { dx: isPlace(dx) ? dx : 0, dy: isPlace(dy) ? dy : 0, name }
  })

export const readIndex = (value: unknown, frames: Frames): number =>
  isWhole(value, 0, frames.length - 1) ? value : 0
