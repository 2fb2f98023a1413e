import { Refusal } from './refusal'

// Whatever pages send is checked here, once; behind it, values have the types that they say.

export interface Pair {
  stroke: string
  fill: string
}

export interface Profile {
  color: Pair
  language: string
  options: { stats: boolean; sync: boolean }
  favorites: string[]
  scrollValue?: number
}

export interface AccountForm extends Profile {
  name: string
  password: string
}

export interface Entry {
  objectId?: string
  metadata: Record<string, unknown>
  text: unknown
}

export type Fields = Record<string, unknown>

export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isText = (value: unknown, longest: number): value is string =>
  typeof value === 'string' && value.length <= longest

/** Names and colours end up in other children's pages, so nothing that could be markup gets in. */
export const isName = (value: unknown): value is string =>
  isText(value, 100) && value.trim() !== '' && !/[<>&"'\p{Cc}]/u.test(value)

export const isPair = (value: unknown): value is Pair =>
  isFields(value) &&
  [value.stroke, value.fill].every((color) => isText(color, 9) && /^#[\da-f]{3,8}$/i.test(color))

export const longestPassword = 200

const checks: Record<keyof AccountForm, (value: unknown) => boolean> = {
  name: isName,
  password: (value) => isText(value, longestPassword),
  color: isPair,
  language: (value) => isText(value, 20),
  options: (value) => isFields(value) && Object.values(value).every((on) => typeof on === 'boolean'),
  favorites: (value) => Array.isArray(value) && value.length <= 1000 && value.every((id) => isText(id, 200)),
  scrollValue: Number.isFinite,
}

/** The members of an account that a page wants to set; members that the server doesn't keep are left out. */
export function accountForm(value: unknown): Partial<AccountForm> {
  if (!isFields(value)) throw new Refusal('unreadable')
  const given = Object.entries(checks).filter(([member]) => Object.hasOwn(value, member))
  if (!given.every(([member, isRight]) => isRight(value[member]))) throw new Refusal('unreadable')
  return Object.fromEntries(given.map(([member]) => [member, value[member]]))
}

export function journalEntry(value: unknown): Entry {
  if (!isFields(value) || !isFields(value.metadata)) throw new Refusal('unreadable')
  const { objectId, metadata, text = null } = value
  if (objectId !== undefined && !isId(objectId)) throw new Refusal('unreadable')
  return { objectId, metadata, text }
}

export const isId = (value: unknown): value is string => isText(value, 200) && value !== ''

/** A page sends an object as `{"user":"{…}"}`: its JSON text is one member of the body. */
export function unwrap(body: unknown, member: string): unknown {
  const text = isFields(body) ? body[member] : undefined
  if (typeof text !== 'string') throw new Refusal('unreadable')
  return parse(text)
}

export function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    throw new Refusal('unreadable')
  }
}
