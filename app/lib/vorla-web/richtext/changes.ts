import Delta, { type Op } from 'quill-delta'
import { fonts } from './lettering'

/** What text may look like: a check for the value of each format. */
const formats: Record<string, (value: unknown) => boolean> = {
  bold: isBoolean,
  italic: isBoolean,
  underline: isBoolean,
  strike: isBoolean,
  script: oneOf('super', 'sub'),
  list: oneOf('ordered', 'bullet', 'checked', 'unchecked'),
  align: oneOf('center', 'right', 'justify'),
  font: oneOf(...fonts.map(({ value }) => value)),
  size: matches(/^\d{1,4}(\.\d+)?(px|pt|em|rem|%)$/),
  color: isColour,
  background: isColour,
  header: oneOf(1, 2, 3, 4, 5, 6),
  indent: oneOf(1, 2, 3, 4, 5, 6, 7, 8),
  link: matches(/^(https?:\/\/|mailto:)/i),
}

const pictureFormats: typeof formats = {
  width: matches(/^\d{1,5}(\.\d+)?(px|%)?$/),
  height: matches(/^(\d{1,5}(\.\d+)?(px|%)?|auto)$/),
}

export const formatNames = [...Object.keys(formats), 'image']

const checks = { ...formats, ...pictureFormats }

/**
 * A change, or a whole document, that comes from the journal or from another child: without the formats
 * and pictures that documents don't have. Null when it isn't one.
 */
export function readChange(value: unknown): Delta | null {
  const ops = Array.isArray(value) ? value : (value as { ops?: unknown } | null)?.ops
  if (!Array.isArray(ops)) return null
  const change = new Delta()
  for (const op of ops) {
    const read = readStep(op)
    if (read) change.push(read)
  }
  return change
}

function readStep(value: unknown): Op | null {
  if (typeof value !== 'object' || value === null) return null
  const { insert, retain, delete: deleted, attributes } = value as Record<string, unknown>
  if (isLength(deleted)) return { delete: deleted }
  const looks = readLooks(attributes)
  if (isLength(retain)) return { retain, ...looks }
  if (typeof insert === 'string' && insert) return { insert, ...looks }
  const image = (insert as { image?: unknown } | null | undefined)?.image
  return isPicture(image) ? { insert: { image }, ...looks } : null
}

function readLooks(value: unknown): Pick<Op, 'attributes'> {
  if (typeof value !== 'object' || value === null) return {}
  const known = Object.entries(value)
    .map(([name, look]) => [name === 'background-color' ? 'background' : name, look] as const)
    .filter(([name, look]) => Object.hasOwn(checks, name) && (look === null || checks[name]!(look)))
  return known.length > 0 ? { attributes: Object.fromEntries(known) } : {}
}

export const isPicture = (value: unknown): value is string =>
  typeof value === 'string' && /^data:image\/[\w.+-]+[;,]/.test(value)

const isLength = (value: unknown): value is number => Number.isSafeInteger(value) && (value as number) > 0

function isBoolean(value: unknown) {
  return typeof value === 'boolean'
}

function oneOf(...values: unknown[]) {
  return (value: unknown) => values.includes(value)
}

function matches(pattern: RegExp) {
  return (value: unknown) =>
    (typeof value === 'string' || typeof value === 'number') && pattern.test(`${value}`)
}

function isColour(value: unknown) {
  return typeof value === 'string' && /^(#[\da-f]{3,8}|rgba?\([\d.,% ]{5,40}\)|[a-z]{3,20})$/i.test(value)
}
