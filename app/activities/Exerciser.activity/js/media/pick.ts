import { pictureFromJournal, readEntry } from 'vorla-web/kit/journal'
import type { Media } from '../exercises'

export type Picked = 'image' | 'audio' | 'video'

/** Pictures travel to every child, and none is shown larger. */
const largest = 1000

const mimetypes = {
  // "webm" is what a child has recorded herself.
  audio: ['audio/mp3', 'audio/mpeg', 'audio/wav', 'audio/webm'],
  video: ['video/mp4', 'video/webm'],
}

/** Lets the author choose something from the journal; null when she doesn't. */
export async function pick(type: Picked): Promise<Media | null> {
  if (type === 'image') {
    const picture = await pictureFromJournal({ largest, transparent: true })
    return picture && { type, data: picture.url }
  }
  const { open } = await import('vorla-web/graphics/journalchooser')
  const entry = await open({ filters: mimetypes[type].map((mimetype) => ({ mimetype })) })
  const data = entry && (await readEntry(entry.objectId))?.text
  return typeof data === 'string' && data.startsWith(`data:${type}/`) ? { type, data } : null
}
