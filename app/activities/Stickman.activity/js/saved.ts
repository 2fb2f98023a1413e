import type { Pair } from 'vorla-web/colors'
import { fields, isNumber, isRecord } from 'vorla-web/kit/checks'
import { readFrames, readIndex } from './checks'
import { stepsOf, type Delta } from './frames'
import { emptyScene, type Scene, type Stickman } from './scene'
import type { Pose } from './skeleton'

/** What the journal keeps. Colours aren't in it: they are those of the child who opens it. */
export interface SavedScene {
  baseFrames: Record<string, Pose>
  deltaFrames: Record<string, (readonly Delta[])[]>
  currentFrameIndices: Record<string, number>
  speed: number
  currentSpeed: number
  nextStickmanId: number
  currentZoom: number
}

export interface Settings {
  /** Two pictures a second at 1. */
  speed: number
  zoom: number
}

export function toSaved(
  stickmen: readonly Stickman[],
  { speed, zoom }: Settings,
  nextStickmanId: number,
): SavedScene {
  const byId = <T>(value: (stickman: Stickman) => T) =>
    Object.fromEntries(stickmen.map((stickman) => [stickman.id, value(stickman)]))
  return {
    baseFrames: byId(({ frames }) => frames[0]!),
    deltaFrames: byId(({ frames }) => stepsOf(frames)),
    currentFrameIndices: byId(({ current }) => current),
    speed,
    currentSpeed: speed,
    nextStickmanId,
    currentZoom: zoom,
  }
}

/** Throws when it is no scene at all: then the journal's entry stays as it is. */
export function fromSaved(saved: unknown, color: Pair): Settings & { scene: Scene; nextStickmanId: number } {
  if (!isRecord(saved)) throw new Error('Not a scene')
  const stickmen = stickmenIn(saved, color)
  const { currentSpeed, currentZoom, nextStickmanId } = saved
  return {
    scene: { ...emptyScene, stickmen, selected: stickmen[0]?.id ?? null },
    speed: isNumber(currentSpeed, 0.25, 4) ? currentSpeed : 1,
    zoom: isNumber(currentZoom, 0.5, 3) ? currentZoom : 1,
    nextStickmanId: isNumber(nextStickmanId, 0, Number.MAX_SAFE_INTEGER) ? nextStickmanId : 0,
  }
}

/** The figures of an entry or a template, in its order. One that can't be read is left out. */
export function stickmenIn(saved: unknown, color: Pair): Stickman[] {
  const { baseFrames, deltaFrames, currentFrameIndices } = fields(saved)
  return Object.entries(fields(baseFrames)).flatMap(([id, base]) => {
    const frames = readFrames(base, fields(deltaFrames)[id])
    if (!frames) return []
    return [{ id, frames, current: readIndex(fields(currentFrameIndices)[id], frames), color }]
  })
}
