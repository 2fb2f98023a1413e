import { create, DatastoreObject, find, type Entry, type JournalText, type Metadata } from '../datastore'
import { notice } from '../notice'
import { say } from '../texts'
import { loadPicture } from './files'
import { unpack } from './packing'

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

export interface PictureOptions {
  /** Offers paintings too. */
  paint?: boolean
  /** Pixels a side; a larger picture is made smaller. */
  largest?: number
  /** Keeps what is transparent in a large picture; otherwise it becomes white. */
  transparent?: boolean
}

/** Lets the child pick a picture from the journal; null when she doesn't. */
export async function pictureFromJournal(options: PictureOptions = {}): Promise<Picture | null> {
  const filters = [{ mimetype: 'image/png' }, { mimetype: 'image/jpeg' }]
  const { open } = await import('../graphics/journalchooser')
  const entry = await open({ filters: options.paint ? [...filters, { activity: paint }] : filters })
  const picture = entry && (await pictureOf(entry))
  return picture && { ...picture, url: await withinSize(picture.url, options) }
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
      url = unpack(painting.src)
    } catch {
      return null
    }
  }
  return typeof url === 'string' && url.startsWith('data:image/') ? url : null
}

/** Photos have ten times the pixels that a page shows. One that can't be read stays as it is, for the page to tell. */
export async function withinSize(
  url: string,
  { largest = 1600, transparent }: PictureOptions,
): Promise<string> {
  const picture = await loadPicture(url)
  if (!picture) return url
  const { naturalWidth, naturalHeight } = picture
  const scale = Math.min(1, largest / Math.max(naturalWidth, naturalHeight))
  if (scale === 1 && !(await isTurned(url))) return url
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(naturalWidth * scale))
  canvas.height = Math.max(1, Math.round(naturalHeight * scale))
  const context = canvas.getContext('2d')!
  context.imageSmoothingQuality = 'high'
  const asPng = transparent && !url.startsWith('data:image/jpeg')
  if (!asPng) {
    context.fillStyle = 'white'
    context.fillRect(0, 0, canvas.width, canvas.height)
  }
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return asPng ? canvas.toDataURL('image/png') : canvas.toDataURL('image/jpeg', 0.9)
}

/** The first note in a photo on how the camera was held, in either order of bytes; 1 is upright. */
const held =
  // eslint-disable-next-line no-control-regex
  /Exif\0\0[^]*?(?:\x12\x01\x03\0\x01\0\0\0|\x01\x12\0\x03\0\0\0\x01\0)([\x01-\x08])/

/** Browsers turn such a photo, but word processors don't: there it would lie on its side. */
async function isTurned(url: string): Promise<boolean> {
  if (!url.startsWith('data:image/jpeg')) return false
  const photo = await (await fetch(url)).blob()
  const note = held.exec(await photo.slice(0, 100_000).text())?.[1]
  return note !== undefined && note !== '\x01'
}
