import { randomUUID } from 'node:crypto'
import type { Store } from './database'
import type { Entry, Fields } from './incoming'
import { Refusal } from './refusal'

/** What a page asks of a list, as it stands in the address. */
export type Question = Record<string, unknown>

const sortColumns = new Map([
  ['timestamp', 'timestamp'],
  ['creation_time', 'creation_time'],
  ['textsize', 'textsize'],
  ['dueDate', 'due_date'],
])

const text = (value: unknown) => (typeof value === 'string' && value !== '' ? value : null)
const number = (value: unknown) => {
  const read = typeof value === 'string' ? parseInt(value) : value
  return typeof read === 'number' && Number.isFinite(read) ? read : null
}
const isOn = (value: unknown) => Boolean(value) && value !== '0' && value !== 'false'
const whole = (value: unknown, otherwise: number) =>
  /^\d{1,9}$/.test(String(value)) ? Number(value) : otherwise

/** The members of the metadata that lists are filtered and sorted by. */
const listed = (metadata: Fields) => ({
  activity: text(metadata.activity),
  assignment: text(metadata.assignmentId),
  favorite: isOn(metadata.keep) ? 1 : 0,
  title: text(metadata.title)?.toLowerCase() ?? '',
  timestamp: number(metadata.timestamp),
  creation_time: number(metadata.creation_time),
  textsize: number(metadata.textsize),
  due_date: number(metadata.dueDate),
})

export function openJournals(store: Store) {
  /** A user may use her own journal and the shared one. */
  function check(journal: string, user: string): void {
    const found = store
      .prepare('select 1 from journals where id = ? and (owner = ? or owner is null)')
      .get([journal, user])
    if (!found) throw new Refusal('notYours')
  }

  /** Metadata and text are kept as JSON texts: they come back exactly as they were sent. */
  function put(journal: string, objectId: string, metadata: Fields, text: Buffer): void {
    const columns = {
      journal,
      object_id: objectId,
      ...listed(metadata),
      metadata: JSON.stringify(metadata),
      text,
    }
    const names = Object.keys(columns)
    store
      .prepare(`insert or replace into entries (${names}) values (${names.map(() => '?')})`)
      .run(Object.values(columns))
  }

  function find(journal: string, objectId: string) {
    const row = store
      .prepare('select metadata, text from entries where journal = ? and object_id = ?')
      .get([journal, objectId])
    if (!row) throw new Refusal('missing')
    return row as { metadata: string; text: Buffer }
  }

  return {
    /** The reply as JSON text: the entries' metadata, newest first unless the question says otherwise. */
    list(user: string, journal: string, question: Question): string {
      check(journal, user)
      const conditions: [string, unknown][] = [['journal = ?', journal]]
      if (text(question.aid)) conditions.push(['activity = ?', question.aid])
      if (text(question.title)) conditions.push(['instr(title, ?) > 0', String(question.title).toLowerCase()])
      if (Number(question.stime)) conditions.push(['timestamp >= ?', Number(question.stime)])
      if (isOn(question.favorite)) conditions.push(['favorite = ?', 1])
      if (isOn(question.assignment)) conditions.push(['assignment is not ?', null])
      const where = conditions.map(([condition]) => condition).join(' and ')
      const values = conditions.map(([, value]) => value)

      const sort = /^(-?)(.*)$/.exec(text(question.sort) ?? '-timestamp')!
      const column = sortColumns.get(sort[2]!) ?? 'timestamp'
      const order = sort[1] ? 'desc' : 'asc nulls last'
      const limit = Math.min(whole(question.limit, 64), 1000)
      const offset = whole(question.offset, 0)

      const { total } = store.prepare(`select count(*) as total from entries where ${where}`).get(values) as {
        total: number
      }
      const rows = store
        .prepare(
          `select object_id, metadata from entries where ${where} order by ${column} ${order}, object_id limit ? offset ?`,
        )
        .all([...values, limit, offset]) as { object_id: string; metadata: string }[]
      const entries = rows.map(
        (row) => `{"objectId":${JSON.stringify(row.object_id)},"metadata":${row.metadata}}`,
      )
      return `{"entries":[${entries}],"offset":${offset},"total":${total},"limit":${limit}}`
    },

    /** The reply as JSON text, put together without reading the entry's text again: it may be large. */
    read(user: string, journal: string, objectId: string): Buffer {
      check(journal, user)
      const { metadata, text } = find(journal, objectId)
      const start = `{"entries":[{"objectId":${JSON.stringify(objectId)},"metadata":${metadata},"text":`
      return Buffer.concat([Buffer.from(start), text, Buffer.from('}],"offset":0,"total":1,"limit":1}')])
    },

    /** With `known`, the time of the state that the page has seen, a newer one isn't replaced. */
    write(user: string, journal: string, entry: Entry, known?: unknown): string {
      const { objectId = randomUUID(), metadata, text } = entry
      check(journal, user)
      const newer = store
        .prepare('select timestamp from entries where journal = ? and object_id = ? and timestamp > ?')
        .get([journal, objectId, Number(known)]) as { timestamp: number } | undefined
      if (newer && newer.timestamp !== metadata.timestamp) throw new Refusal('changed')
      put(journal, objectId, { ...metadata, user_id: user }, Buffer.from(JSON.stringify(text)))
      return objectId
    },

    remove(user: string, journal: string, objectId: string): void {
      check(journal, user)
      store.prepare('delete from entries where journal = ? and object_id = ?').run([journal, objectId])
    },

    /** Marks the entry as handed in, and as changed now, so that the child's other machines learn of it. */
    handIn(user: string, journal: string, assignment: string, objectId: string): void {
      check(journal, user)
      store.transaction(() => {
        const { metadata, text } = find(journal, objectId)
        const known = JSON.parse(metadata) as Fields
        if (known.assignmentId !== assignment) throw new Refusal('missing')
        const now = Date.now()
        const timestamp = Math.max(now, (number(known.timestamp) ?? 0) + 1)
        put(journal, objectId, { ...known, isSubmitted: true, submissionDate: now, timestamp }, text)
      })()
    },
  }
}

export type Journals = ReturnType<typeof openJournals>
