import Delta, { type Op } from 'quill-delta'
import { fields, isPicture, isWhole } from '../kit/checks'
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
  const ops = Array.isArray(value) ? value : fields(value)['ops']
  if (!Array.isArray(ops)) return null
  const change = new Delta()
  for (const op of ops) {
    const read = readStep(op)
    if (read) change.push(read)
  }
  return change
}

/** More than a child's longest book; beyond it, the pages of all who write in a text would stop. */
const most = { letters: 300_000, lines: 3_000, pictures: 300 }

/** Whether all who share a text can still write in it. */
export function fits(text: Delta, part = 1): boolean {
  const size = { letters: 0, lines: 0, pictures: 0 }
  for (const { insert } of text.ops) {
    if (typeof insert === 'string') {
      size.letters += insert.length
      size.lines += insert.split('\n').length - 1
    } else if (insert) size.pictures++
  }
  return (Object.keys(most) as (keyof typeof most)[]).every((kind) => size[kind] <= most[kind] * part)
}

/** As much of what comes into a text as leaves room to write on. */
export function cutToFit(pasted: Delta, text: Delta): Delta {
  const fitting = (length: number) => fits(text.concat(pasted.slice(0, length)), 3 / 4)
  let [enough, tooMuch] = [0, pasted.length() + 1]
  if (fitting(tooMuch - 1)) return pasted
  while (tooMuch - enough > 1) {
    const middle = Math.floor((enough + tooMuch) / 2)
    if (fitting(middle)) enough = middle
    else tooMuch = middle
  }
  return pasted.slice(0, enough)
}

function readStep(value: unknown): Op | null {
  const { insert, retain, delete: deleted, attributes } = fields(value)
  if (isLength(deleted)) return { delete: deleted }
  const looks = readLooks(attributes)
  if (isLength(retain)) return { retain, ...looks }
  if (typeof insert === 'string' && insert) return { insert, ...looks }
  const { image } = fields(insert)
  return isPicture(image) ? { insert: { image }, ...looks } : null
}

function readLooks(value: unknown): Pick<Op, 'attributes'> {
  const known = Object.entries(fields(value))
    .map(([name, look]) => [name === 'background-color' ? 'background' : name, look] as const)
    .filter(([name, look]) => Object.hasOwn(checks, name) && (look === null || checks[name]!(look)))
  return known.length > 0 ? { attributes: Object.fromEntries(known) } : {}
}

const isLength = (value: unknown): value is number => isWhole(value, 1, Number.MAX_SAFE_INTEGER)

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

/** Pasted text brings names and see-through colours too. */
function isColour(value: unknown) {
  return typeof value === 'string' && /^(#[\da-f]{3,8}|rgba?\([\d.,% ]{5,40}\)|[a-z]{3,20})$/i.test(value)
}
