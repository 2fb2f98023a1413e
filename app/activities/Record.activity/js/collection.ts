import { DatastoreObject, type Metadata } from 'vorla-web/datastore'
import { newEntry } from 'vorla-web/graphics/chooser/newentry'
import { saveEntry } from 'vorla-web/kit/start'

/** What the activity's own entry holds: photos, sounds and films are entries of their own, oldest first. */
export interface RecordIds {
  ids: string[]
}

export interface MediaEntry {
  objectId: string
  metadata: Metadata
  /** A data address. */
  text: string
}

let ids: string[] = []

export function reopen(saved: RecordIds | null): Promise<MediaEntry[]> {
  ids = saved?.ids ?? []
  return getData(ids)
}

export function keep(objectId: string): void {
  ids = [...ids, objectId]
  void saveEntry({ ids })
}

/** The entry itself stays in the journal. */
export function forget(objectId: string): void {
  ids = ids.filter((id) => id !== objectId)
  void saveEntry({ ids })
}

/** Null when the journal has no room for it. */
export async function insertData(dataUrl: string, title: string): Promise<MediaEntry | null> {
  const entry = await newEntry(dataUrl, getMimetypeWithData(dataUrl), title)
  return entry?.objectId ? loaded(entry.objectId) : null
}

/** The entries that the journal still has, newest first. */
export async function getData(ids: string[]): Promise<MediaEntry[]> {
  const found = await Promise.all(ids.map(loaded))
  return found.filter((entry) => entry !== null).reverse()
}

const loaded = (objectId: string) =>
  new Promise<MediaEntry | null>((resolve) =>
    new DatastoreObject(objectId).loadAsText((_, metadata, text) =>
      resolve(metadata && typeof text === 'string' ? { objectId, metadata, text } : null),
    ),
  )

export const getMimetypeWithData = (dataUrl: string): string =>
  dataUrl.slice(dataUrl.indexOf(':') + 1, dataUrl.indexOf(';'))

/** "Video by Ada". */
export const titleOf = (dataUrl: string, by: string, name: string): string =>
  [capitalized(getMimetypeWithData(dataUrl).split('/')[0]!), by, capitalized(name)].join(' ')

const capitalized = (word: string) => word.charAt(0).toUpperCase() + word.slice(1)
