import { followPointer } from 'vorla-web/kit/pointer'
import { withPose } from './frames'
import type { Picture } from './picture'
import type { Playback } from './playback'
import { hipsAt, jointAt, movementOf, onBody, posed } from './posing'
import type { Removal } from './removal'
import { poseOf, stickmanIn, withStickmen, type Stickman } from './scene'
import type { JointName, Point } from './skeleton'
import type { Stage } from './stage'

/** In pixels of the page. */
const fingerReach = 24
const strangersHips = 15

interface Hold {
  stickman: Stickman
  joint: JointName
  from: Point
}

/** Lets a mouse or finger take figures: to pose and move her own, to shift those of others on this screen. */
export function poseByHand(
  canvas: HTMLCanvasElement,
  stage: Stage,
  picture: Picture,
  playback: Playback,
  removal: Removal,
): void {
  /** Leads what is held to another place. */
  let follow: ((to: Point) => void) | null = null

  followPointer(canvas, {
    press(point, finger) {
      if (removal.on) return
      const from = picture.placeOf(point)
      const taken = take(from, finger ? fingerReach / picture.scale : 0)
      if (taken) {
        playback.pause()
        const stickman = stickmanIn(stage.scene, taken.stickman.id)!
        follow = stage.isMine(stickman) ? pose({ ...taken, stickman, from }) : shift({ ...taken, from })
      }
      // Beside running figures, a press means nothing.
      if (taken || !playback.playing) {
        stage.change({ ...stage.scene, selected: taken?.stickman.id ?? null })
      }
    },
    drag: (point) => follow?.(picture.placeOf(point)),
    release() {
      if (follow) stage.change(stage.scene) // it stays like this: the others are told
      follow = null
    },
  })

  // Only when the finger is up again: else the rest of its tap would press the answer to the question.
  canvas.addEventListener('click', ({ offsetX: x, offsetY: y, pointerType }) => {
    if (!removal.on) return
    const taken = take(picture.placeOf({ x, y }), pointerType === 'touch' ? fingerReach / picture.scale : 0)
    if (taken && stage.isMine(taken.stickman)) void removal.ask(taken.stickman)
  })

  /** What a press takes: of her own figures any joint, or the whole by its body; of others the hips. */
  function take(point: Point, finger: number): Pick<Hold, 'stickman' | 'joint'> | null {
    const inFront = stage.scene.stickmen.toReversed()
    // What a finger presses exactly comes before what is only near it.
    for (const reach of finger ? [0, finger] : [0]) {
      for (const stickman of inFront) {
        const pose = picture.seen(stickman)
        const joint = stage.isMine(stickman)
          ? jointAt(pose, point, reach)
          : hipsAt(pose, point, Math.max(strangersHips, reach))
        if (joint) return { stickman, joint }
      }
    }
    const stickman = inFront.find((one) => stage.isMine(one) && onBody(poseOf(one), point))
    return stickman ? { stickman, joint: 'hips' } : null
  }

  /** Always from the pose at the press: what it looks like on the way leaves no traces in the later frames. */
  function pose({ stickman, joint, from }: Hold) {
    const { id, frames, current } = stickman
    const start = poseOf(stickman)
    let last = stickman
    return (to: Point) => {
      const isOurs = stickmanIn(stage.scene, id) === last
      if (!isOurs) return // a second finger has changed its frames
      last = { ...stickman, frames: withPose(frames, current, posed(start, joint, from, to)) }
      stage.change(withStickmen(stage.scene, [last]), movementOf(id, start, joint, from, to))
    }
  }

  function shift({ stickman, from }: Hold) {
    const { x, y } = picture.offsets.get(stickman.id) ?? { x: 0, y: 0 }
    return (to: Point) => {
      picture.offsets.set(stickman.id, { x: x + to.x - from.x, y: y + to.y - from.y })
      picture.redraw()
    }
  }
}
