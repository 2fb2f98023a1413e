import { DatastoreObject, find, remove } from 'vorla-web/datastore'
import type { JournalText, Metadata } from 'vorla-web/datastore'

/** An entry with everything in it. */
export interface Content {
  metadata: Metadata
  text: JournalText | null
}

export const read = (objectId: string): Promise<Content> =>
  new Promise((resolve, reject) =>
    new DatastoreObject(objectId).loadAsText((error, metadata, text) =>
      error || !metadata ? reject(error ?? -1) : resolve({ metadata, text }),
    ),
  )

/** When the entry was changed last; undefined when it isn't on this device. */
export const changedAt = (objectId: string): Promise<number | undefined> =>
  new Promise((resolve) =>
    new DatastoreObject(objectId).getMetadata((error, metadata) =>
      resolve(error ? undefined : (metadata.timestamp ?? 0)),
    ),
  )

/**
 * Without an id it makes a new entry; without a text the stored one stays. `asItIs` keeps the time of
 * the last change, else that is now.
 */
export const write = (
  objectId: string | undefined,
  metadata: Metadata,
  text?: JournalText | null,
  asItIs = false,
): Promise<void> =>
  new Promise((resolve, reject) => {
    const entry = new DatastoreObject(objectId)
    entry.setMetadata(objectId ? metadata : { ...metadata, creation_time: Date.now() })
    if (text !== undefined && text !== null) entry.setDataAsText(text)
    entry.save(
      (error) => (error ? reject(new Error('Failed to save journal data to datastore')) : resolve()),
      asItIs,
    )
  })

/** The entries leave the list at once; it settles when their texts are gone too. */
export const removeAll = async (): Promise<void> =>
  void (await Promise.all(
    find().map(({ objectId }) => new Promise<void>((resolve) => remove(objectId, () => resolve()))),
  ))
