import { fields, isList, isText, isWhole } from '../kit/checks'
import { cleanPeer, type Peer } from '../peer'
import { fits, readChange } from './changes'
import { mostRecent, type Beginning, type SentChange } from './sharedtext'

/** A place in a text, or a part of it. */
export interface Range {
  index: number
  length: number
}

export interface Cursor {
  user: Peer
  range: Range | null
}

/*
 * What the writers of a text tell each other, in the form in which it travels. A page adds fields of its own
 * to it. What comes in is read by the function beside; null when it can't be used.
 */

export const sentChange = ({ id, after, delta, goesOn }: SentChange) => ({ data: delta, id, after, goesOn })

export function readSentChange(value: unknown): SentChange | null {
  const { data, id, after, goesOn } = fields(value)
  const delta = readChange(data)
  if (!delta || !fits(delta)) return null
  const seen = after === null || isId(after) ? { after } : {}
  return { id: isId(id) ? id : '', ...seen, delta, ...(goesOn === true && { goesOn }) }
}

export const sentBeginning = ({ text, recent }: Beginning) => ({
  data: text,
  recent: recent.map(sentChange),
})

export function readBeginning(value: unknown): Beginning | null {
  const { data, recent } = fields(value)
  const text = readChange(data)
  if (!text || !fits(text)) return null
  const changes = isList(recent, mostRecent) ? recent.flatMap((change) => readSentChange(change) ?? []) : []
  return { text, recent: changes }
}

export const sentCursors = (cursors: Cursor[]) =>
  cursors.map(({ user: { networkId, name, colorvalue }, range }) => ({
    id: networkId,
    name,
    color: colorvalue.stroke,
    range,
  }))

export const readCursors = (value: unknown): Cursor[] =>
  isList(value, 200)
    ? value.flatMap((cursor) => {
        const { id, name, color, range } = fields(cursor)
        const user = cleanPeer({ networkId: id, name, colorvalue: { stroke: color, fill: color } })
        return user ? [{ user, range: isRange(range) ? range : null }] : []
      })
    : []

export function isRange(value: unknown): value is Range {
  const { index, length } = fields(value)
  return [index, length].every((part) => isWhole(part, 0, Number.MAX_SAFE_INTEGER))
}

const isId = (value: unknown) => isText(value, 100)
