import { environment } from '../env'
import { isLeftOver } from '../tabs'
import { dropCopy, keepCopy } from './copies'
import { localStorage } from './store'
import type { Entry, JournalText, Metadata } from './types'

const prefix = 'vorla_datastore_'

/** Null also for an entry that can't be read. */
export const readMetadata = (objectId: string): Metadata | null => read(objectId)?.metadata ?? null

function read(objectId: string): Omit<Entry, 'objectId'> | null {
  const stored = localStorage.getValue<Partial<Entry>>(prefix + objectId)
  if (!stored || typeof stored.metadata !== 'object' || !stored.metadata) return null
  return { metadata: stored.metadata, text: stored.text ?? null }
}

/** False without room for them. What a server gave needs no copy that survives a power cut. */
export function writeMetadata(
  objectId: string,
  metadata: Metadata,
  { hasText = true, fromServer = false } = {},
): boolean {
  if (isLeftOver()) return false
  const entry = { metadata, text: hasText ? { link: objectId } : null }
  if (!localStorage.setValue(prefix + objectId, entry)) return false
  // Pages give metadata that a database refuses; what is stored is plain.
  if (!fromServer) keepCopy({ objectId, ...read(objectId)! })
  return true
}

/** The copy goes first, so that nothing deleted comes back. */
export function removeMetadata(objectId: string): void {
  dropCopy(objectId)
  localStorage.removeValue(prefix + objectId)
}

/** Every readable entry, in the order of the store. */
export const readAll = (): Entry[] =>
  localStorage.keys(prefix).flatMap((key) => {
    const objectId = key.slice(prefix.length)
    const stored = read(objectId)
    return stored ? [{ objectId, ...stored }] : []
  })

const minute = 60_000

/**
 * Now, but later than the last change even if the clock is wrong: the newest state of an entry replaces the others.
 * How much later is left to chance: she may change the same state on two computers.
 */
export function timeOfChange(stored: Metadata | null): number {
  const [now, last] = [Date.now(), Number(stored?.timestamp) || 0]
  // A page may save twice in a millisecond: that is no wrong clock.
  if (last - now < 1000) return Math.max(now, last + 1)
  return last + 1 + Math.floor(Math.random() * minute)
}

export const newTextId = (): number => Math.floor(Math.random() * Number.MAX_SAFE_INTEGER)

/** For a copy that stays beside its entry: an assignment is there once, and closed when it was handed in. */
export function metadataOfCopy({ assignmentId: _, isSubmitted: __, ...metadata }: Metadata): Metadata {
  return metadata
}

/** Whose entry it is: stamped at every save. */
export function author(): Metadata {
  const { user } = environment()
  return !user ? {} : { buddy_name: user.name, buddy_color: user.colorvalue }
}

/** The text as it is now: pages go on changing what they have handed over. */
export function copyOf(text: JournalText): { ok: boolean; value: JournalText; size: number } {
  if (typeof text === 'string') return { ok: true, value: text, size: text.length }
  try {
    const json = JSON.stringify(text)
    return { ok: true, value: JSON.parse(json), size: json.length }
  } catch (error) {
    console.error('This can’t be kept in the journal:', error)
    return { ok: false, value: '', size: 0 }
  }
}

/** Random, version 4. `crypto.randomUUID` is missing on pages that come over plain http. */
export function createUUID(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  bytes[6] = (bytes[6]! & 0x0f) | 0x40
  bytes[8] = (bytes[8]! & 0x3f) | 0x80
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
