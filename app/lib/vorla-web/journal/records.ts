import { environment } from '../env'
import { localStorage } from './store'
import type { Entry, JournalText, Metadata } from './types'

const prefix = 'vorla_datastore_'

/** Null also for a record that can't be read. */
export function readRecord(objectId: string): Omit<Entry, 'objectId'> | null {
  const record = localStorage.getValue<Partial<Entry>>(prefix + objectId)
  if (!record || typeof record.metadata !== 'object' || !record.metadata) return null
  return { metadata: record.metadata, text: record.text ?? null }
}

export const writeRecord = (objectId: string, metadata: Metadata, hasText = true): boolean =>
  localStorage.setValue(prefix + objectId, { metadata, text: hasText ? { link: objectId } : null })

export const removeRecord = (objectId: string): void => localStorage.removeValue(prefix + objectId)

/** Every readable entry, in the order of the store. */
export const readAll = (): Entry[] =>
  localStorage.keys(prefix).flatMap((key) => {
    const objectId = key.slice(prefix.length)
    const record = readRecord(objectId)
    return record ? [{ objectId, ...record }] : []
  })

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
