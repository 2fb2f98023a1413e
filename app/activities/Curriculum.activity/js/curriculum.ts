import { carriedOver, isAcquired, type Notation } from './levels'

/** The members of these records have the names that journals and messages hold. */
export interface Skill {
  readonly id: number
  readonly title: string
  /** A path beside the page, or a data address. */
  readonly image: string
}

export interface Category {
  readonly id: number
  readonly title: string
  readonly color: string
  readonly skills: readonly Skill[]
}

export type Medium = 'image' | 'audio' | 'video'

/** A picture, sound or film that shows what the child can do. */
export interface Proof {
  readonly title: string
  readonly timestamp: number
  /** A data address, or the path of a built-in picture. */
  readonly data: string
  readonly type?: Medium
}

export interface SkillRecord {
  /** Index in the levels of the notation. */
  readonly acquired: number
  /** Since when the child can do it. */
  readonly timestamp: number | null
  readonly media: { readonly [medium in Medium]?: readonly Proof[] }
}

type ById<T> = Readonly<Record<number, T>>

/** What a child can do: by category, then by skill. */
export interface Progress {
  readonly skills: ById<ById<SkillRecord>>
  readonly achievements: ById<{ readonly timestamp: number | null }>
}

export interface Template {
  readonly templateTitle: string
  readonly templateImage: string
  readonly notationLevel: Notation
  readonly categories: readonly Category[]
}

export interface Curriculum extends Template {
  /** Received from somebody else: to look at only. */
  readonly sharedInstance: boolean
  readonly user: Progress
}

const untouched: SkillRecord = { acquired: 0, timestamp: null, media: {} }

export const startFrom = (template: Template): Curriculum => ({
  sharedInstance: false,
  templateTitle: template.templateTitle,
  templateImage: template.templateImage,
  notationLevel: template.notationLevel,
  categories: template.categories,
  user: {
    skills: Object.fromEntries(
      template.categories.map(({ id, skills }) => [
        id,
        Object.fromEntries(skills.map((skill) => [skill.id, untouched])),
      ]),
    ),
    achievements: {},
  },
})

/** What is recorded for a skill. Who only looks on may hear of a new skill before she hears of its record. */
export function recordOf({ user, notationLevel }: Curriculum, category: number, skill: number): SkillRecord {
  const record = user.skills[category]?.[skill] ?? untouched
  return record.acquired > notationLevel ? { ...record, acquired: notationLevel } : record
}

/**
 * The levels of a category's skills, medals first: how much is done shows at a glance. By their ids, so that no medal
 * moves when the skills change places.
 */
export function medalsOf(curriculum: Curriculum, { id, skills }: Category): number[] {
  const levels = skills
    .toSorted((one, other) => one.id - other.id)
    .map((skill) => recordOf(curriculum, id, skill.id).acquired)
  return [...levels.filter((level) => level > 0), ...levels.filter((level) => level === 0)]
}

/** All records of a category, by the ids of their skills. */
export const recordsOf = ({ user }: Curriculum, category: number): SkillRecord[] =>
  Object.values(user.skills[category] ?? {})

export const allRecords = (curriculum: Curriculum): SkillRecord[] =>
  Object.values(curriculum.user.skills).flatMap((records) => Object.values(records))

/** "3/12": three of twelve skills acquired. */
export function score(curriculum: Curriculum): string {
  const records = allRecords(curriculum)
  const acquired = records.filter((record) => isAcquired(curriculum.notationLevel, record.acquired))
  return `${acquired.length}/${records.length}`
}

/** The next level; after the highest one it begins again. */
export function nextLevel(curriculum: Curriculum, category: number, skill: number, now: number): Curriculum {
  const record = recordOf(curriculum, category, skill)
  const acquired = (record.acquired + 1) % (curriculum.notationLevel + 1)
  const timestamp = isAcquired(curriculum.notationLevel, acquired) ? now : null
  return withRecord(curriculum, category, skill, { ...record, acquired, timestamp })
}

/** A proof raises the skill to the highest level. */
export function withProof(
  curriculum: Curriculum,
  [category, skill]: readonly [category: number, skill: number],
  medium: Medium,
  proof: Proof,
  now: number,
): Curriculum {
  const { media } = recordOf(curriculum, category, skill)
  return withRecord(curriculum, category, skill, {
    acquired: curriculum.notationLevel,
    timestamp: now,
    media: { ...media, [medium]: [...(media[medium] ?? []), { ...proof, type: medium }] },
  })
}

export function withoutProof(
  curriculum: Curriculum,
  category: number,
  skill: number,
  { type, timestamp }: Proof,
): Curriculum {
  const record = recordOf(curriculum, category, skill)
  const list = record.media[type!] ?? []
  const at = list.findIndex((proof) => proof.timestamp === timestamp)
  const media = { ...record.media, [type!]: list.filter((_, index) => index !== at) }
  return withRecord(curriculum, category, skill, { ...record, media })
}

/** The newest first. */
export const proofsOf = ({ media }: SkillRecord): Proof[] =>
  Object.entries(media)
    .flatMap(([type, proofs]) => proofs.map((proof) => ({ ...proof, type: type as Medium })))
    .sort((one, other) => other.timestamp - one.timestamp)

export function inNotation(curriculum: Curriculum, notation: Notation): Curriculum {
  const { notationLevel, user } = curriculum
  if (notation === notationLevel) return curriculum
  const skills = mapValues(user.skills, (records) =>
    mapValues(records, (record) => ({
      ...record,
      acquired: carriedOver(record.acquired, notationLevel, notation),
    })),
  )
  return { ...curriculum, notationLevel: notation, user: { ...user, skills } }
}

/** In place of the one with its id, or at the end. */
export function withCategory(curriculum: Curriculum, category: Category): Curriculum {
  const { categories, user } = curriculum
  const skills = { [category.id]: {}, ...user.skills }
  return { ...curriculum, categories: placed(categories, category), user: { ...user, skills } }
}

export function withoutCategory(curriculum: Curriculum, id: number): Curriculum {
  const { categories, user } = curriculum
  const skills = without(user.skills, id)
  return { ...curriculum, categories: categories.filter((one) => one.id !== id), user: { ...user, skills } }
}

export function withSkill(curriculum: Curriculum, category: Category, skill: Skill): Curriculum {
  const next = withCategory(curriculum, { ...category, skills: placed(category.skills, skill) })
  return withRecord(next, category.id, skill.id, recordOf(curriculum, category.id, skill.id))
}

export function withoutSkill(curriculum: Curriculum, category: Category, id: number): Curriculum {
  const skills = category.skills.filter((one) => one.id !== id)
  const { user, ...rest } = withCategory(curriculum, { ...category, skills })
  const records = without(user.skills[category.id] ?? {}, id)
  return { ...rest, user: { ...user, skills: { ...user.skills, [category.id]: records } } }
}

/** What a teacher has written of a category or skill; null as long as it has no title. */
export function titled<T extends { title: string }>(draft: T): T | null {
  const title = draft.title.trim()
  return title ? { ...draft, title } : null
}

/** For the next category or skill of a list. */
export const freeId = (list: readonly { id: number }[]): number =>
  Math.max(-1, ...list.map(({ id }) => id)) + 1

/** The list as its ids stand in `order`. */
export const inOrder = <T extends { id: number }>(list: readonly T[], order: readonly number[]): T[] =>
  [...list].sort((one, other) => order.indexOf(one.id) - order.indexOf(other.id))

function withRecord(
  curriculum: Curriculum,
  category: number,
  skill: number,
  record: SkillRecord,
): Curriculum {
  const { user } = curriculum
  const records = { ...user.skills[category], [skill]: record }
  return { ...curriculum, user: { ...user, skills: { ...user.skills, [category]: records } } }
}

const placed = <T extends { id: number }>(list: readonly T[], item: T): T[] =>
  list.some(({ id }) => id === item.id)
    ? list.map((one) => (one.id === item.id ? item : one))
    : [...list, item]

const without = <T>(map: ById<T>, id: number): ById<T> =>
  Object.fromEntries(Object.entries(map).filter(([key]) => Number(key) !== id))

const mapValues = <T, U>(map: ById<T>, change: (value: T) => U): ById<U> =>
  Object.fromEntries(Object.entries(map).map(([key, value]) => [key, change(value)]))
