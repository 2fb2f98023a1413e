import { dropCopy, readCopies } from './journal/copies'
import {
  author,
  copyOf,
  createUUID,
  readAll,
  readMetadata,
  removeMetadata,
  writeMetadata,
} from './journal/metadata'
import { beginWrite, noteFailure } from './journal/pending'
import { indexedDB } from './journal/database'
import type { Entry, Failure, JournalText, Metadata } from './journal/types'
import { owner } from './tabs'

export { dropAllCopies, readCopies } from './journal/copies'
export { DatastoreObject } from './journal/entry'
export { createUUID, metadataOfCopy, timeOfChange } from './journal/metadata'
export { keepOpen, stayWhile, waitPendingSave } from './journal/pending'
export { localStorage } from './journal/store'
export { indexedDB } from './journal/database'
export type { Entry, Failure, JournalText, Json, Metadata } from './journal/types'

/**
 * Puts a new entry into the journal. The caller gives `timestamp`, `creation_time` and `file_size`.
 */
export function create(
  metadata: Metadata,
  callback?: (error: -1 | null, objectId?: string) => void,
  text?: JournalText,
): void {
  const end = beginWrite()
  const report = (error: -1 | null, objectId?: string) => {
    if (error) noteFailure()
    try {
      callback?.(error, objectId)
    } finally {
      end()
    }
  }
  const objectId = createUUID()
  const copy = text === undefined || text === null ? null : copyOf(text)
  const whole = { ...metadata, ...(copy && { textsize: copy.size }), ...author() }
  if (copy?.ok === false || !writeMetadata(objectId, whole, { hasText: copy !== null })) {
    return queueMicrotask(() => report(-1))
  }
  if (!copy) return queueMicrotask(() => report(null, objectId))
  indexedDB.setValue(objectId, copy.value, (error) => {
    if (!error) return report(null, objectId)
    removeMetadata(objectId) // an entry that opens as nothing would only look kept
    report(-1)
  })
}

/** The entries of this machine, or those of one activity, in the order of the store. */
export function find(bundleId?: string): Entry[] {
  const entries = readAll()
  return bundleId ? entries.filter(({ metadata }) => metadata.activity === bundleId) : entries
}

export function remove(objectId: string, callback?: (error: Failure | null) => void): void {
  removeMetadata(objectId)
  indexedDB.removeValue(objectId, (error) => callback?.(error))
}

/** By then the browser has surely written its local store to the disk. */
const fewMinutes = 5 * 60_000

/** For the host, when a child arrives: gives her the entries back that a power cut took from the journal. */
export async function bringBack(): Promise<void> {
  for (const { objectId, metadata, text, owner: maker, time } of await readCopies()) {
    const isLost = maker === owner() && !readMetadata(objectId)
    if (isLost) writeMetadata(objectId, metadata, { hasText: text !== null })
    else if (time < Date.now() - fewMinutes) dropCopy(objectId)
  }
}

/** A callback that can be called, also when the caller gave none. */
export const callbackChecker = <F>(callback?: F): F => callback ?? ((() => {}) as F)
