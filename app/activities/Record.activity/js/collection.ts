import { storedFields } from 'vorla-web/kit/checks'
import { newEntry, readEntry, type WholeEntry } from 'vorla-web/kit/journal'
import { saveEntry } from 'vorla-web/kit/start'
import type { L10n } from 'vorla-web/l10n'

export interface MediaEntry extends WholeEntry {
  /** A data address. */
  text: string
}

/** What the activity's own entry holds: photos, sounds and films are entries of their own, oldest first. */
let ids: string[] = []

/** Throws when it is no collection. */
export function reopen(saved: unknown): Promise<MediaEntry[]> {
  const { ids: stored } = storedFields(saved)
  ids = Array.isArray(stored) ? stored.filter((id) => typeof id === 'string') : []
  return readAll(ids)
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
export async function store(dataUrl: string, title: string): Promise<MediaEntry | null> {
  const entry = await newEntry(dataUrl, mimetypeOf(dataUrl), title)
  return entry && { ...entry, text: dataUrl }
}

/** The entries that the journal still has, newest first. */
async function readAll(ids: string[]): Promise<MediaEntry[]> {
  const found = await Promise.all(ids.map(readEntry))
  return found.filter((entry) => typeof entry?.text === 'string').reverse() as MediaEntry[]
}

const mimetypeOf = (dataUrl: string): string => dataUrl.slice(dataUrl.indexOf(':') + 1, dataUrl.indexOf(';'))

/** "Video by Ada". */
export const titleOf = (dataUrl: string, text: L10n['get'], name: string): string =>
  text(`by.${mimetypeOf(dataUrl).split('/')[0]}`, { name: capitalized(name) })

const capitalized = (word: string) => word.charAt(0).toUpperCase() + word.slice(1)
