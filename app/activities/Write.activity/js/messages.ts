import { cleanPeer } from 'vorla-web/kit/people'
import { readChange } from 'vorla-web/richtext/changes'
import type { Beginning, SentChange } from 'vorla-web/richtext/sharedtext'
import type { Peer } from 'vorla-web/presence'

export interface Range {
  index: number
  length: number
}

export interface Cursor {
  user: Peer
  range: Range | null
}

/** What the writers of a shared document tell each other. */
export type Content =
  | { action: 'init'; beginning: Beginning; cursors: Cursor[] }
  | { action: 'typing'; change: SentChange; range: Range | null }
  | { action: 'selection'; range: Range }

/** The form in which a content travels. */
export function packed(content: Content): object {
  if (content.action === 'selection') return content
  if (content.action === 'typing') {
    const { change, range } = content
    return { action: 'typing', data: change.delta, id: change.id, after: change.after, range }
  }
  const { text, recent } = content.beginning
  return {
    action: 'init',
    data: text,
    recent: recent.map(({ id, delta }) => ({ id, data: delta })),
    allcursors: content.cursors.map(({ user, range }) => ({
      id: user.networkId,
      name: user.name,
      color: user.colorvalue.stroke,
      range,
    })),
  }
}

/** What another child has sent, if a document can do something with it. */
export function unpacked(value: unknown): Content | null {
  const { action, data, range, recent, allcursors, id, after } = fields(value)
  if (action === 'selection') return isRange(range) ? { action, range } : null
  const delta = readChange(data)
  if (!delta) return null
  if (action === 'typing') {
    const seen = typeof after === 'string' || after === null ? { after } : {}
    return { action, change: { id: String(id), ...seen, delta }, range: null }
  }
  if (action !== 'init') return null
  const changes = list(recent).flatMap((change) => {
    const { id, data } = fields(change)
    const delta = readChange(data)
    return typeof id === 'string' && delta ? { id, delta } : []
  })
  return {
    action,
    beginning: { text: delta, recent: changes },
    cursors: list(allcursors).flatMap(readCursor),
  }
}

function readCursor(value: unknown): Cursor[] {
  const { id, name, color, range } = fields(value)
  const user = cleanPeer({ networkId: id, name, colorvalue: { stroke: color, fill: color } })
  return user ? [{ user, range: isRange(range) ? range : null }] : []
}

const fields = (value: unknown): Record<string, unknown> =>
  typeof value === 'object' && value !== null ? (value as Record<string, unknown>) : {}

const list = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])

const isRange = (value: unknown): value is Range =>
  [fields(value)['index'], fields(value)['length']].every(
    (part) => Number.isSafeInteger(part) && Number(part) >= 0,
  )
