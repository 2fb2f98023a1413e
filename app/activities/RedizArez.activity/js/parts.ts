import { oneOf } from 'vorla-web/kit/chance'
import organParts from './bodyParts/organParts.json'
import bodyParts from './bodyParts/redizArezParts.json'
import skeletonParts from './bodyParts/skeletonParts.json'
import type { ModelKey } from './models'

export interface Part {
  /** Key of its name. */
  name: string
  mesh: string
  /** What the tour looks at. */
  position: number[]
  /** From the front unless this is false. */
  frontView?: boolean
  sideView?: boolean
}

export const parts: Record<ModelKey, Part[]> = {
  skeleton: skeletonParts,
  body: bodyParts,
  organs: organParts,
}

export const partOf = (model: ModelKey, mesh: string) => parts[model].find((part) => part.mesh === mesh)

/** One of the parts that weren't shown yet; any of them when all were. */
export function nextPart(count: number, shown: readonly number[], chance = Math.random): number {
  const all = Array.from({ length: count }, (_, index) => index)
  const left = all.filter((index) => !shown.includes(index))
  const from = left.length > 0 ? left : all
  return oneOf(from, chance)
}
