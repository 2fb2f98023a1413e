/*
 * Translates between figures and the messages that children's devices exchange about them. The
 * builders turn a figure into an action with its content, sending an animation as a first frame
 * and the steps after it. `read` goes the other way: it checks content of unknown shape and gives
 * news, or null when it makes no sense of it. Field names must stay the same on both sides.
 */
import { fields, isList, isText } from 'vorla-web/kit/checks'
import { cleanPair, type Peer } from 'vorla-web/peer'
import { mostStickmen, readFrames, readIndex, readPose } from './checks'
import { stepsOf, type Frames } from './frames'
import type { Movement } from './posing'
import { poseOf, type Stickman } from './scene'
import type { Pose } from './skeleton'

export type Message = {
  user: Peer
  action: string
  /** As it came: still to be read. */
  content: unknown
}

/** What others tell about their figures. */
export type News =
  | { kind: 'new'; stickman: Stickman }
  /** All figures, as the eldest knows them. */
  | { kind: 'scene'; stickmen: Stickman[] }
  | { kind: 'frames'; id: string; frames: Frames; current: number }
  /** She is still posing it. */
  | { kind: 'held'; id: string; pose: Pose }
  | { kind: 'gone'; id: string }

/**
 * Three frames become one base frame and two steps; `readAnimation` takes the same three fields
 * apart again.
 */
const framesOf = ({ frames, current }: Stickman) => ({
  baseFrame: frames[0]!,
  deltaFrames: stepsOf(frames),
  currentFrameIndex: current,
})

export const newStickman = (stickman: Stickman) => ({
  action: 'new_stickman',
  content: {
    stickman: { id: stickman.id, joints: poseOf(stickman), ...framesOf(stickman) },
    color: stickman.color,
  },
})

export const allStickmen = (stickmen: readonly Stickman[]) => ({
  action: 'all_stickmen',
  content: stickmen.map((stickman) => ({
    id: stickman.id,
    joints: poseOf(stickman),
    color: stickman.color,
    ...framesOf(stickman),
  })),
})

/**
 * The id travels as `stickmanId`, and the rest of the movement is passed on as it is. `read` uses
 * only `joints`, the whole pose after the movement.
 */
export const movement = ({ id, ...movement }: Movement, stickman: Stickman) => ({
  action: 'stickman_movement',
  content: { stickmanId: id, ...movement, joints: poseOf(stickman), timestamp: Date.now() },
})

export const update = (stickman: Stickman) => ({
  action: 'stickman_update',
  content: { stickmanId: stickman.id, ...framesOf(stickman) },
})

export const finalPosition = (stickman: Stickman) => ({
  action: 'stickman_final_position',
  content: {
    stickmanId: stickman.id,
    joints: poseOf(stickman),
    ...framesOf(stickman),
    timestamp: Date.now(),
  },
})

export const removal = (id: string) => ({
  action: 'stickman_removal',
  content: { stickmanId: id, timestamp: Date.now() },
})

const longestId = 300

/** Null for what can't be understood. */
export function read({ action, content }: Message): News | null {
  const { stickman, color, joints, stickmanId: id } = fields(content)
  if (action === 'all_stickmen') {
    // Content that fails the list check gives an empty scene, not null. Within a good list, a
    // figure that can't be read is left out and the others stay.
    const list = isList(content, mostStickmen) ? content : []
    const stickmen = list.map((one) => readStickman(one, fields(one)['color']))
    return { kind: 'scene', stickmen: stickmen.filter((one) => one !== null) }
  }
  if (action === 'new_stickman') {
    const made = readStickman(stickman, color)
    return made && { kind: 'new', stickman: made }
  }
  // The actions below all concern a known figure and need its id. The two above carry no
  // `stickmanId`, so they have to be handled before this check.
  if (!isText(id, longestId)) return null
  switch (action) {
    case 'stickman_movement': {
      const pose = readPose(joints)
      return pose && { kind: 'held', id, pose }
    }
    case 'stickman_update':
    case 'stickman_final_position': {
      const animation = readAnimation(content)
      return animation && { kind: 'frames', id, ...animation }
    }
    case 'stickman_removal':
      return { kind: 'gone', id }
    default:
      return null
  }
}

/**
 * The colour comes separately because `new_stickman` has it beside the figure, `all_stickmen`
 * inside it.
 */
function readStickman(value: unknown, color: unknown): Stickman | null {
  const { id } = fields(value)
  const animation = readAnimation(value)
  return isText(id, longestId) && animation ? { id, color: cleanPair(color), ...animation } : null
}

function readAnimation(value: unknown) {
  const { baseFrame, joints, deltaFrames, currentFrameIndex } = fields(value)
  // Without a base frame, the current joints serve as the first frame.
  const frames = readFrames(baseFrame ?? joints, deltaFrames)
  // The index is read together with the frames, since what is valid depends on them.
  return frames && { frames, current: readIndex(currentFrameIndex, frames) }
}
