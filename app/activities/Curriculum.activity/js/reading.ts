import {
  fields,
  isColour,
  isList,
  isNumber,
  isPicture,
  isRecord,
  isText,
  isWhole,
} from 'vorla-web/kit/checks'
import type {
  Category,
  Curriculum,
  Medium,
  Progress,
  Proof,
  Skill,
  SkillRecord,
  Template,
} from './curriculum'
import { isNotation } from './levels'

/*
 * Curricula come from the journal, from files on the web and from other users. What is whole in them is taken.
 */

export const defaultPicture = 'images/default.jpg'
export const media: readonly Medium[] = ['image', 'audio', 'video']

const most = 1000
const longestTitle = 1000

/** A picture of our own, by its path. */
const isOurs = (value: unknown): value is string =>
  typeof value === 'string' && /^images\/([\w-]+\/)*[\w-]+\.(jpg|png|svg)$/.test(value)

const pictureIn = (value: unknown): string => (isOurs(value) || isPicture(value) ? value : defaultPicture)

/** Null when there is no curriculum in it. */
export function readTemplate(value: unknown): Template | null {
  const { templateTitle, templateImage, notationLevel } = fields(value)
  const categories = readCategories(fields(value)['categories'])
  if (!categories) return null
  return {
    templateTitle: isText(templateTitle, longestTitle) ? templateTitle : '',
    templateImage: pictureIn(templateImage),
    notationLevel: isNotation(notationLevel) ? notationLevel : 1,
    categories,
  }
}

export function readCurriculum(value: unknown): Curriculum | null {
  const template = readTemplate(value)
  if (!template) return null
  const { sharedInstance, user } = fields(value)
  return { ...template, sharedInstance: sharedInstance === true, user: readProgress(user) }
}

export function readCategories(value: unknown): Category[] | null {
  if (!isList(value, most)) return null
  return withOwnIds(value).map(({ id, title, color, skills }) => ({
    id,
    title,
    color: isColour(color) ? color : '#4fcdff',
    skills: withOwnIds(isList(skills, most) ? skills : []).map(({ id, title, image }): Skill => ({
      id,
      title,
      image: pictureIn(image),
    })),
  }))
}

/** The records with an id that no other one has, and a title. */
function withOwnIds(list: unknown[]) {
  const taken = new Set<number>()
  return list.flatMap((value) => {
    const { id, title, ...rest } = fields(value)
    if (!isWhole(id, 0, Number.MAX_SAFE_INTEGER) || taken.has(id) || !isText(title, longestTitle)) return []
    taken.add(id)
    return { ...rest, id, title } as Record<string, unknown> & { id: number; title: string }
  })
}

export function readProgress(value: unknown): Progress {
  const { skills, achievements } = fields(value)
  return {
    skills: byId(skills, (records) => (isRecord(records) ? byId(records, readRecord) : null)),
    achievements: byId(achievements, (won) => ({ timestamp: timeIn(fields(won)['timestamp']) })),
  }
}

function readRecord(value: unknown): SkillRecord | null {
  const { acquired, timestamp, media: proofs } = fields(value)
  if (!isWhole(acquired, 0, 4)) return null
  const lists = media.flatMap((medium) => {
    const list = fields(proofs)[medium]
    return isList(list, most) ? [[medium, list.flatMap((proof) => readProof(proof, medium))]] : []
  })
  return { acquired, timestamp: timeIn(timestamp), media: Object.fromEntries(lists) }
}

function readProof(value: unknown, type: Medium): Proof[] {
  const { title, timestamp, data } = fields(value)
  const whole = type === 'image' ? isOurs(data) || isPicture(data) : isRecording(data, type)
  if (!whole) return []
  return [
    {
      title: isText(title, longestTitle) ? title : '',
      timestamp: timeIn(timestamp) ?? 0,
      data: data as string,
      type,
    },
  ]
}

export const isRecording = (value: unknown, medium: Medium): value is string =>
  typeof value === 'string' && value.startsWith(`data:${medium}/`)

const timeIn = (value: unknown): number | null => (isNumber(value, 1, 8.64e15) ? value : null)

function byId<T>(value: unknown, read: (value: unknown) => T | null): Record<number, T> {
  const entries = Object.entries(fields(value)).flatMap(([id, one]) => {
    const whole = /^\d+$/.test(id) ? read(one) : null
    return whole === null ? [] : [[id, whole] as const]
  })
  return Object.fromEntries(entries)
}
