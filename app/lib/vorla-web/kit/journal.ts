import { decompressFromUTF16 } from 'lz-string'
import { create, DatastoreObject, find, type Entry, type JournalText, type Metadata } from '../datastore'
import { notice } from '../notice'
import { say } from '../texts'

const paint = 'org.brenmoor.PaintActivity'
const mediaViewer = 'org.brenmoor.MediaViewerActivity'

/** An entry with what it holds. */
export interface WholeEntry {
  objectId: string
  metadata: Metadata
  text: JournalText | null
}

/** Null when there is no such entry, or when it can't be read. */
export const readEntry = (objectId: string): Promise<WholeEntry | null> =>
  new Promise((resolve) =>
    new DatastoreObject(objectId).loadAsText((error, metadata, text) =>
      resolve(error || !metadata ? null : { objectId, metadata, text }),
    ),
  )

/** Makes a new entry, opened by `activity`; null when it can't be stored. */
export function newEntry(
  text: JournalText,
  mimetype: string,
  title: string,
  activity = mediaViewer,
): Promise<Pick<Entry, 'objectId' | 'metadata'> | null> {
  const now = Date.now()
  const metadata = { mimetype, title, activity, timestamp: now, creation_time: now, file_size: 0 }
  return new Promise((resolve) =>
    create(metadata, (error, id) => resolve(error ? null : { objectId: id!, metadata }), text),
  )
}

export interface Export {
  text: JournalText
  mimetype: string
  title: string
  /** Bundle id of the activity that opens it; "" for documents that only other programs know. */
  activity?: string
  /** What the user reads when it is in the journal. */
  done?: string | HTMLElement | null
}

/** Children press twice, and want one. */
const doublePress = 1000
const justMade = new Map<JournalText, Promise<boolean>>()

/** Puts something that the child has made into the journal, as an entry of its own. */
export function exportToJournal(made: Export): Promise<boolean> {
  const stored = justMade.get(made.text) ?? store(made)
  justMade.set(made.text, stored)
  setTimeout(() => justMade.delete(made.text), doublePress)
  return stored
}

async function store({ text, mimetype, title, activity, done }: Export): Promise<boolean> {
  const entry = await newEntry(text, mimetype, title, activity)
  const stored = find().some(({ objectId }) => objectId === entry?.objectId)
  if (!stored) notice(say('notSaved'))
  else if (done) notice(done)
  return stored
}

export interface Picture {
  /** A data address. */
  url: string
  metadata: Metadata
}

/** Lets the child pick a picture from the journal, with `paint` a painting too; null when she doesn't. */
export async function pictureFromJournal(options: { paint?: boolean } = {}): Promise<Picture | null> {
  const filters = [{ mimetype: 'image/png' }, { mimetype: 'image/jpeg' }]
  const { open } = await import('../graphics/journalchooser')
  const entry = await open({ filters: options.paint ? [...filters, { activity: paint }] : filters })
  return entry && pictureOf(entry)
}

/** The picture that an entry holds; null when it holds none. */
export async function pictureOf({ objectId }: Entry): Promise<Picture | null> {
  const entry = await readEntry(objectId)
  const url = entry && pictureIn(entry.text, entry.metadata.activity)
  return url ? { url, metadata: entry.metadata } : null
}

function pictureIn(text: JournalText | null, activity?: string): string | null {
  let url: unknown = text
  if (activity === paint) {
    try {
      const painting = typeof text === 'string' ? JSON.parse(text) : text
      url = decompressFromUTF16(painting.src)
    } catch {
      return null
    }
  }
  return typeof url === 'string' && url.startsWith('data:image/') ? url : null
}
