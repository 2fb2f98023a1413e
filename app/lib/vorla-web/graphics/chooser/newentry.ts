import { create } from '../../datastore'
import type { Metadata } from '../../journal/types'
import type { Chosen } from './parts'

/** Puts a picture or a sound into the journal, so that it can be chosen; null when it can't be stored. */
export function newEntry(text: string, mimetype: string, title: string): Promise<Chosen | null> {
  const now = Date.now()
  const metadata: Metadata = {
    mimetype,
    title,
    activity: 'org.brenmoor.MediaViewerActivity',
    timestamp: now,
    creation_time: now,
    file_size: 0,
  }
  return new Promise((resolve) =>
    create(metadata, (error, objectId) => resolve(error === null ? { metadata, objectId } : null), text),
  )
}
