import { dropCopy, readCopies, type Copy } from './journal/copies'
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
import { dropSpare } from './journal/spare'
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
  const copies = await readCopies()
  const lost = new Set(copies.filter(isLost).map(({ objectId }) => objectId))
  // What she has erased in this moment has no copy any more.
  const left = lost.size ? await readCopies() : []
  for (const { objectId, metadata, text } of left.filter((copy) => lost.has(copy.objectId) && isLost(copy))) {
    // It is as old as the entry. But of a text that is still the newest, it may be all that there is.
    if (readMetadata(objectId)?.text_id !== metadata.text_id) dropSpare(objectId)
    writeMetadata(objectId, metadata, { hasText: text !== null })
  }
  for (const { objectId, time } of copies) {
    if (!lost.has(objectId) && time < Date.now() - fewMinutes) dropCopy(objectId)
  }
}

/** No browser is back so soon: another tab has saved it, and this page hasn't heard of that yet. */
const aMoment = 1000

/** The entry is missing, or there as it was a minute before. What was handed in stays. */
function isLost({ objectId, metadata, owner: maker, time }: Copy): boolean {
  const here = readMetadata(objectId)
  const isOlder = !here?.isSubmitted && (here?.timestamp ?? 0) < (metadata.timestamp ?? 0)
  return maker === owner() && (!here || (isOlder && Math.abs(Date.now() - time) > aMoment))
}

/** A callback that can be called, also when the caller gave none. */
export const callbackChecker = <F>(callback?: F): F => callback ?? ((() => {}) as F)
