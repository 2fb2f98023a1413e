import { enforceJointDistances, short } from './figure'
import type { Pose } from './skeleton'

/** The animation of a figure. There is always at least one frame. */
export type Frames = readonly Pose[]

/** How far a joint goes from one frame to the next. */
export interface Delta {
  readonly dx: number
  readonly dy: number
  readonly name: string
}

const calculateDeltas = (current: Pose, previous: Pose): readonly Delta[] =>
  enforceJointDistances(current).map(({ x, y, name }, index) => ({
    dx: short(x - previous[index]!.x),
    dy: short(y - previous[index]!.y),
    name,
  }))

const applyDeltas = (pose: Pose, deltas: readonly Delta[]): Pose =>
  enforceJointDistances(
    pose.map(({ x, y, name }, index) => ({
      x: x + deltas[index]!.dx,
      y: y + deltas[index]!.dy,
      name,
    })),
  )

/** Journals and messages hold the first frame, and the way from each one to the next. */
export const framesFrom = (base: Pose, steps: readonly (readonly Delta[])[]): Frames => goOn([base], steps)

export const stepsOf = (frames: Frames): (readonly Delta[])[] =>
  frames.slice(1).map((frame, index) => calculateDeltas(frame, frames[index]!))

/** Puts another pose into a frame. The later ones keep their movement, and so follow it. */
export const withPose = (frames: Frames, index: number, pose: Pose): Frames =>
  goOn([...frames.slice(0, index), pose], stepsOf(frames.slice(index)))

/** Without the first frame all others stay. Without a later one, its movement is gone from those behind it. */
export const withoutFrame = (frames: Frames, index: number): Frames =>
  index === 0 ? frames.slice(1) : goOn(frames.slice(0, index), stepsOf(frames.slice(index)))

function goOn(frames: Frames, steps: readonly (readonly Delta[])[]): Frames {
  const all = [...frames]
  for (const step of steps) all.push(applyDeltas(all.at(-1)!, step))
  return all
}
