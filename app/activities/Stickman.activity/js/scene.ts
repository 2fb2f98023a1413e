import type { Pair } from 'vorla-web/colors'
import type { Frames } from './frames'
import type { Pose } from './skeleton'

export interface Stickman {
  /** Begins with the network id of the child whose figure it is. */
  readonly id: string
  readonly frames: Frames
  /** The frame that is on the canvas, and that posing changes. */
  readonly current: number
  /** What its owner wears: the others know her figures by it. */
  readonly color: Pair
  /** How its owner, another child, is holding it at this moment. */
  readonly held?: Pose
}

/** A later figure stands before an earlier one. */
export interface Scene {
  readonly stickmen: readonly Stickman[]
  readonly selected: string | null
}

export const emptyScene: Scene = { stickmen: [], selected: null }

export const poseOf = ({ frames, current, held }: Stickman): Pose => held ?? frames[current]!

export const stickmanIn = ({ stickmen }: Scene, id: string | null): Stickman | undefined =>
  stickmen.find((stickman) => stickman.id === id)

/** Adds figures, or puts them in the place of those with the same id. */
export function withStickmen(scene: Scene, added: readonly Stickman[]): Scene {
  const known = scene.stickmen.map((old) => added.find(({ id }) => id === old.id) ?? old)
  const more = added.filter(({ id }) => !stickmanIn(scene, id))
  return { ...scene, stickmen: [...known, ...more] }
}

export function withoutStickman({ stickmen, selected }: Scene, id: string): Scene {
  const left = stickmen.filter((stickman) => stickman.id !== id)
  return { stickmen: left, selected: selected === id ? (left[0]?.id ?? null) : selected }
}

/** Every figure goes on to its next frame, and from the last to the first. */
export const stepped = (scene: Scene): Scene => ({
  ...scene,
  stickmen: scene.stickmen.map((stickman) => ({
    ...stickman,
    current: (stickman.current + 1) % stickman.frames.length,
    held: undefined,
  })),
})
