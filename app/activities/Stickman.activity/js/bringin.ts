import { fields } from 'vorla-web/kit/checks'
import { loadJson } from 'vorla-web/kit/files'
import { readEntry } from 'vorla-web/kit/journal'
import { boxOf, enforceJointDistances, middleOf, moved } from './figure'
import type { Frames } from './frames'
import type { Picture } from './picture'
import { freePlace, roomOf } from './places'
import { stickmenIn } from './saved'
import type { Stickman } from './scene'
import { at, type Point } from './skeleton'
import type { Stage } from './stage'

const middles = (stage: Stage, picture: Picture): Point[] =>
  stage.scene.stickmen.map((one) => picture.seen(one)[at.middle]!)

/** A place for one more figure, where the child sees it. */
export const placeOnView = (stage: Stage, picture: Picture): Point =>
  freePlace(picture.visible, middles(stage, picture))

/** Moves a whole animation to such a place, with one point of its first frame right there. */
export function broughtOnView(
  frames: Frames,
  from: Point,
  stage: Stage,
  picture: Picture,
  placed: readonly Point[] = [],
): Frames {
  const others = [...middles(stage, picture), ...placed]
  const { x, y } = freePlace(picture.visible, others, roomOf(frames, from))
  return frames.map((pose) => enforceJointDistances(moved(pose, x - from.x, y - from.y)))
}

/** One of the animations that come with the activity. */
export async function loadTemplate(name: string, stage: Stage, picture: Picture): Promise<void> {
  const { text } = await loadJson<{ text: string }>(`js/templates/${name}.json`)
  const stickmen = bringIn(stickmenIn(JSON.parse(text), stage.color), 'template', stage, picture)
  stage.add(stickmen)
}

/** Lets the child choose another work of hers, and tells how many figures came from it; null when she doesn't. */
export async function importFromJournal(stage: Stage, picture: Picture): Promise<number | null> {
  const { open } = await import('vorla-web/graphics/journalchooser')
  const chosen = await open({ filters: [{ activity: 'org.kestwold.Stickman' }] })
  const entry = chosen && (await readEntry(chosen.objectId))
  if (!entry) return null
  const stickmen = bringIn(stickmenIn(contentOf(entry.text), stage.color), 'imported', stage, picture)
  stage.add(stickmen, stickmen[0]?.id)
  return stickmen.length
}

function contentOf(text: unknown): unknown {
  try {
    const saved: unknown = typeof text === 'string' ? JSON.parse(text) : text
    const { baseFrames, deltaFrames, currentFrameIndices } = fields(saved)
    return baseFrames && deltaFrames && currentFrameIndices ? saved : null
  } catch (error) {
    console.error('This entry holds no figures:', error)
    return null
  }
}

/** Each figure at a place of its own, with an id of its own, at the beginning of its animation. */
function bringIn(found: readonly Stickman[], from: string, stage: Stage, picture: Picture): Stickman[] {
  const placed: Point[] = []
  return found.map((stickman, index) => {
    const middle = middleOf(boxOf([stickman.frames[0]!])!)
    const frames = broughtOnView(stickman.frames, middle, stage, picture, placed)
    placed.push(frames[0]![at.middle]!)
    return { ...stickman, id: stage.newId(`_${from}_${index}`), frames, current: 0 }
  })
}
