import type { Point } from '../skeleton'

/** What the model finds in a picture, in its order. */
export const parts = [
  'nose',
  'leftEye',
  'rightEye',
  'leftEar',
  'rightEar',
  'leftShoulder',
  'rightShoulder',
  'leftElbow',
  'rightElbow',
  'leftWrist',
  'rightWrist',
  'leftHip',
  'rightHip',
  'leftKnee',
  'rightKnee',
  'leftAnkle',
  'rightAnkle',
] as const

export type Part = (typeof parts)[number]

export interface Keypoint extends Point {
  /** How sure the model is, from 0 to 1. */
  score: number
}

/** A person in a picture whose sides are `side` long. */
export type Person = Record<Part, Keypoint>
export const side = 513

export const score = (person: Person): number =>
  parts.reduce((sum, part) => sum + person[part].score, 0) / parts.length

export const found = (person: Person, part: Part, least = 0.1): Keypoint | null =>
  person[part].score > least ? person[part] : null

/** Pictures of a film hardly differ when nobody moves: then one of them is enough. */
export function isRepeat(person: Person, last: Person): boolean {
  const compared = (['nose', 'leftShoulder', 'rightShoulder', 'leftHip', 'rightHip'] as const).flatMap(
    (part) => {
      const [now, before] = [found(person, part), found(last, part)]
      return now && before ? Math.hypot(now.x - before.x, now.y - before.y) : []
    },
  )
  return compared.length >= 3 && compared.every((distance) => distance < 8)
}
