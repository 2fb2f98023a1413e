import { bringBack as bringBackLost, createUUID, find, remove } from 'vorla-web/datastore'
import type { Entry, JournalText, Metadata } from 'vorla-web/datastore'
import { changedAt, read, removeAll, write, type Content } from './journal/local'
import { announce, equalize } from './journal/synchronization'
import { download, takeOver, upload } from './journal/transfer'
import { isSent } from './journal/unsent'
import { keepVersion, versionId } from './journal/versions'
import * as server from './server'
import { getOption, getPrivateJournal, getServerURL, getUser, isConnected } from './user/record'

export type { Entry, JournalText, Metadata } from 'vorla-web/datastore'
export type { Content } from './journal/local'

/** Entries of this device or of a server: texts aren't in the list. */
export type Listed = Pick<Entry, 'objectId' | 'metadata'>

export interface ListOptions {
  typeactivity?: string
  title?: string
  stime?: number
  favorite?: boolean | number
  assignment?: boolean | number
  limit?: number
  /** "timestamp", "creation_time", "textsize" or "dueDate": newest or largest first. */
  sort?: string
  offset?: number
}

/** Whose work was brought back in this window. */
const arrivedKey = 'vorla_arrived'

let entries: Entry[] = []
let broughtBack: Promise<void> | undefined

/**
 * Brings back what a power cut took. Only a child's first view in a window waits for it: while the
 * window stands, the power was there, and what remains is to tidy up.
 */
export function bringBack(): Promise<void> {
  const child = getUser()?.networkId ?? getUser()?.name ?? ''
  if (sessionStorage.getItem(arrivedKey) === child) {
    setTimeout(bringBackLost, 3000)
    return Promise.resolve()
  }
  broughtBack ??= bringBackLost().then(() => sessionStorage.setItem(arrivedKey, child))
  return broughtBack
}

/** Reads the list of this device's journal again. */
export async function load(): Promise<void> {
  entries = find()
}

export const get = (): Entry[] => entries

export const getByActivity = (activity?: string): Entry[] =>
  activity ? entries.filter(({ metadata }) => metadata.activity === activity) : entries

export const getByObjectId = (objectId?: string | null): Entry | undefined =>
  entries.find((entry) => entry.objectId === objectId)

export const generateUUID = (): string => createUUID()

/** Saves an entry of this device as changed now; without an id, a new one. */
export const saveDatastoreObject = (
  objectId: string | null | undefined,
  metadata: Metadata,
  text?: JournalText | null,
): Promise<void> => write(objectId ?? undefined, metadata, text)

/**
 * Hands in an assignment as the child left it. If anything fails, nothing is handed in. False when she has done so
 * at another computer.
 */
export async function postAssignment({ objectId, metadata }: Listed): Promise<boolean> {
  // She may have gone on with it there.
  await synchronize()
  if (getByObjectId(objectId)?.metadata.isSubmitted) return false
  const here = await changedAt(objectId)
  // Picked from the server's list, it may be newer there, or only there.
  const isOurs = here !== undefined && here >= (metadata.timestamp ?? 0)
  if (isOurs) await upload(objectId, getPrivateJournal()!)
  await server.postAssignment(String(metadata.assignmentId), objectId, getServerURL())
  const { isSubmitted, submissionDate } = metadata
  if (isOurs) await write(objectId, { isSubmitted, submissionDate })
  return true
}

/** True when it was removed from a server. It never fails. */
export async function deleteEntry(
  { objectId }: Pick<Entry, 'objectId'>,
  isLocalJournal: boolean,
  currentJournalId?: string | null,
): Promise<boolean> {
  if (isLocalJournal) {
    remove(objectId)
    if (!isConnected() || !getOption('sync')) return false
  }
  const journalId = isLocalJournal ? getPrivateJournal() : currentJournalId
  try {
    await server.deleteJournalEntry(journalId!, objectId, getServerURL())
    return true
  } catch {
    console.log(`WARNING: Error removing entry ${objectId} in journal ${journalId}`)
    return false
  }
}

/** The whole entry, from this device or from a journal on the server. */
export async function loadEntry(
  { objectId }: Pick<Entry, 'objectId'>,
  journalId?: string | null,
): Promise<Content> {
  try {
    return await (journalId ? download(objectId, journalId) : read(objectId))
  } catch (error) {
    console.log(`WARNING: Error loading entry ${objectId}${journalId ? ` in journal ${journalId}` : ''}`)
    throw error
  }
}

/** A part of a server's list; without `entries` when the server doesn't give it. */
export async function getRemoteEntries(
  journalId: string,
  options: ListOptions = {},
): Promise<Partial<server.JournalPage>> {
  const { limit = 64, sort = 'timestamp', offset = 0, ...filters } = options
  try {
    const request = { ...filters, limit, offset, sort: `-${sort}` }
    return await server.getJournal(journalId, request, getServerURL())
  } catch (error) {
    console.log('WARNING: Error reading journal', journalId, error)
    return {}
  }
}

export async function copyToLocal({ objectId }: Pick<Entry, 'objectId'>, journalId: string): Promise<void> {
  const isOwn = journalId === getPrivateJournal()
  if (isOwn) await keepUnsent(objectId, journalId)
  const content = await loadEntry({ objectId }, journalId)
  await write(isOwn ? objectId : await freeId(objectId, content), content.metadata, content.text)
}

/** Copies an entry of the class into the child's journal on the server. */
export async function copyToPrivate({ objectId }: Pick<Entry, 'objectId'>, journalId: string): Promise<void> {
  const content = await loadEntry({ objectId }, journalId)
  const id = await freeId(objectId, content)
  await server.putJournalEntry(getPrivateJournal()!, id, { ...content, objectId: id }, getServerURL())
}

/** Fails when the server doesn't take it. */
export async function copyToRemote(entry: Pick<Entry, 'objectId'>, remoteJournalId: string): Promise<void> {
  await upload(entry.objectId, remoteJournalId).catch((error) => {
    console.log('WARNING: Error writing journal', remoteJournalId)
    throw error
  })
}

/**
 * Brings an entry of a server's journal to this device, where its activity will open it. What the
 * child has changed here since stays, and is what opens.
 */
export async function bringHere(
  { objectId, metadata }: Listed,
  journalId: string,
): Promise<Content & { objectId: string }> {
  const isOwn = journalId === getPrivateJournal()
  for (const id of isOwn ? [objectId] : [versionId(objectId, metadata), objectId]) {
    const here = await changedAt(id)
    if (here !== undefined && here >= (metadata.timestamp ?? 0)) {
      return { objectId: id, ...(await loadEntry({ objectId: id })) }
    }
  }
  if (isOwn) await keepUnsent(objectId, journalId)
  const content = await loadEntry({ objectId }, journalId)
  const id = isOwn ? objectId : await freeId(objectId, content)
  if (isOwn) await takeOver(id, content, await changedAt(id))
  else await write(id, content.metadata, content.text)
  return { objectId: id, ...content }
}

/** The server's state of an entry is about to replace the one here, which the server may not know. */
async function keepUnsent(objectId: string, journalId: string): Promise<void> {
  const here = await changedAt(objectId)
  if (here !== undefined && !isSent(objectId, here)) await keepVersion(objectId, journalId, 'here')
}

/**
 * Where an entry of the class finds room in the child's own journal. Somebody may have changed there what
 * she has shared: her own work stays, and the other version comes in beside it.
 */
async function freeId(objectId: string, { metadata, text }: Content): Promise<string> {
  for (const id of [objectId, versionId(objectId, metadata)]) {
    const hers = await read(id).catch(() => download(id, getPrivateJournal()!).catch(() => null))
    if (!hers || JSON.stringify(hers.text) === JSON.stringify(text)) return id
  }
  return createUUID()
}

export async function duplicateEntry(entry: Pick<Entry, 'objectId'>): Promise<void> {
  const { metadata, text } = await loadEntry(entry)
  await write(undefined, metadata, text)
}

/** How many bytes the platform keeps on this device. */
export async function getSize(): Promise<number> {
  const texts = Object.values({ ...localStorage }) as string[]
  const kept = texts.reduce((sum, text) => sum + 2 * text.length, 0)
  return find().reduce((sum, { metadata }) => sum + (metadata.textsize ?? 0), kept)
}

export async function cleanLocal(): Promise<void> {
  await removeAll()
  entries = []
}

/** Makes this device's journal and the child's journal on the server equal, if she wants that. */
export async function synchronize(): Promise<void> {
  await load()
  if (!isConnected() || !getOption('sync')) return
  const end = await equalize(entries)
  await load()
  announce(end)
}

/** Saves a change of the metadata, such as a new star, and synchronises. */
export async function updateFavorite(objectId: string, metadata: Metadata): Promise<void> {
  await write(objectId, metadata)
  await synchronize()
}
