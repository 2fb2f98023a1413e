import type { BoardForm } from 'vorla-web/board/shared'
import { edit, type Change, type Step, type Things } from 'vorla-web/board/steps'
import type { Place } from 'vorla-web/board/view'
import { fields, isColour, isList, isNumber, isPicture, isText, type Fields } from 'vorla-web/kit/checks'

export interface Note extends Place {
  text: string
  colour: string
}

export type Notes = Things<Note>

/** A picture lies at its place on the board, on a plain colour; either may be "". */
export interface Background extends Place {
  image: string
  colour: string
}

export const longestText = 1000
const mostNotes = 2000
const farthest = 1e6

export const noBackground: Background = { image: '', colour: '', x: 0, y: 0 }

export const change = (notes: Notes, id: string, to: Partial<Note>): Step<Note> => edit(notes, id, to)

/** The journal keeps how to make each note. */
export function toRecord(notes: Notes, { image, colour, x, y }: Background): Fields {
  const commands = [...notes].map(([id, note]) => command(id, note, null, note))
  return { background_image: image, background_color: colour, commands, img_x: x, img_y: y }
}

/** Null for anything that isn't a board. */
export function fromRecord(record: unknown): { notes: Notes; background: Background } | null {
  const whole = Array.isArray(record) ? { commands: record, background_color: '#ffffff' } : fields(record)
  const { commands, background_image, background_color, img_x, img_y } = whole
  if (!isList(commands, mostNotes)) return null
  const notes = new Map<string, Note>()
  for (const made of commands) {
    const { action, id } = fields(made)
    const note = readFields(made)
    if (action !== 'create' || !isId(id) || !isWhole(note)) return null
    notes.set(id, note)
  }
  return { notes, background: readBackground(background_image, background_color, img_x, img_y) }
}

export const readBackground = (image: unknown, colour: unknown, x: unknown, y: unknown): Background => ({
  image: isPicture(image) ? image : '',
  colour: isColour(colour) ? colour : '',
  x: isPlace(x) ? x : 0,
  y: isPlace(y) ? y : 0,
})

/** A step travels as two commands: one makes the change, the other takes it back. */
export const formOn = (background: () => Background): BoardForm<Note> => ({
  most: mostNotes,
  board(notes) {
    const { x, y } = background()
    return { data: toRecord(notes, background()), x_shift: -x, y_shift: -y }
  },
  readBoard: ({ data }) => fromRecord(data)?.notes ?? null,
  step([change], notes) {
    const { id, before, after } = change!
    const note = notes.get(id)
    return { data: { redo: command(id, after, before, note), undo: command(id, before, after, note) } }
  },
  readStep({ data }) {
    const { redo, undo } = fields(data)
    const { id } = fields(redo)
    const [after, before] = [readCommand(redo), readCommand(undo)]
    if (!isId(id) || id !== fields(undo)['id'] || !after || !before) return null
    const made = { create: 'delete', delete: 'create', update: 'update' }[after.action]
    return before.action === made ? [{ id, before: before.note, after: after.note }] : null
  },
})

type Action = 'create' | 'delete' | 'update'

function command(id: string, to: Change<Note>['after'], from: Change<Note>['before'], note?: Note): Fields {
  if (!to) return { action: 'delete', id }
  const { text, colour: color, x = note?.x, y = note?.y } = to
  const isMoved = 'x' in to || 'y' in to
  const position = isMoved ? { x, y } : undefined
  return { action: from ? 'update' : 'create', id, text, color, position }
}

function readCommand(value: unknown): { action: Action; note: Partial<Note> | null } | null {
  const { action } = fields(value)
  if (action === 'delete') return { action, note: null }
  const note = readFields(value)
  if (action === 'create') return isWhole(note) ? { action, note } : null
  return action === 'update' && note ? { action, note } : null
}

const isId = (value: unknown): value is string => isText(value, 40)
const isPlace = (value: unknown): value is number => isNumber(value, -farthest, farthest)
const isWhole = (note: Partial<Note> | null): note is Note => !!note && Object.keys(note).length === 4

/** The fields that a command names; null when one of them is unsound. */
function readFields(value: unknown): Partial<Note> | null {
  const { text, color, position } = fields(value)
  const { x, y } = fields(position)
  const isMoved = position !== undefined
  if (text !== undefined && !isText(text, longestText)) return null
  if (color !== undefined && !isColour(color)) return null
  if (isMoved && !(isPlace(x) && isPlace(y))) return null
  return {
    ...(text !== undefined && { text }),
    ...(color !== undefined && { colour: color }),
    ...(isMoved && { x: x as number, y: y as number }),
  }
}
