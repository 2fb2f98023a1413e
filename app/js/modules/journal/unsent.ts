import { dropAllCopies, find, indexedDB, localStorage as store } from 'vorla-web/datastore'
import type { Entry, JournalText } from 'vorla-web/datastore'
import { removeAll, write } from './local'

/*
 * A device may serve many children. When one leaves it, her journal goes; only work that her server
 * doesn't hold yet is set aside under her account, and comes back when she logs in again.
 */

type Kept = Pick<Entry, 'objectId' | 'metadata'>

const sentKey = 'vorla_sent'
const asidePrefix = 'vorla_aside_'
const textKey = (account: string, objectId: string) => `${account} ${objectId}`

/** Notes that the server holds an entry as it was changed last at that time. */
export const noteSent = (objectId: string, timestamp?: number): void =>
  void store.setValue(sentKey, { ...store.getValue<object>(sentKey), [objectId]: timestamp })

/** The same for all entries that a comparison found equal; what was noted before no longer counts. */
export const resetSent = (entries: Kept[]): void =>
  void store.setValue(
    sentKey,
    Object.fromEntries(entries.map(({ objectId, metadata }) => [objectId, metadata.timestamp])),
  )

export const forgetSent = (): void => store.removeValue(sentKey)

/** Ends a child's use of this device. `forgetUser` runs once her work is safe, before her journal goes. */
export async function leaveDevice(account: string | undefined, forgetUser: () => void): Promise<void> {
  if (account) await setAside(account)
  await dropAllCopies()
  forgetUser()
  forgetSent()
  await removeAll()
}

async function setAside(account: string): Promise<void> {
  const sent = store.getValue<Record<string, number>>(sentKey) ?? {}
  const unsent = find().filter(({ objectId, metadata }) => sent[objectId] !== metadata.timestamp)
  if (!unsent.length) return
  for (const { objectId } of unsent) {
    const text = await textAt(objectId)
    if (text !== undefined) await putText(textKey(account, objectId), text)
  }
  const ids = new Set(unsent.map(({ objectId }) => objectId))
  const earlier = keptFor(account).filter(({ objectId }) => !ids.has(objectId))
  const kept = [...earlier, ...unsent.map(({ objectId, metadata }) => ({ objectId, metadata }))]
  if (!store.setValue(asidePrefix + account, kept)) throw new Error('No room to set unsent work aside')
}

/** Gives a child who logs in the work that she left here unsent. */
export async function putBack(account: string): Promise<void> {
  const kept = keptFor(account)
  if (!kept.length) return
  const here = new Map(find().map(({ objectId, metadata }) => [objectId, metadata.timestamp ?? 0]))
  for (const { objectId, metadata } of kept) {
    if ((here.get(objectId) ?? -1) >= (metadata.timestamp ?? 0)) continue
    await write(objectId, metadata, await textAt(textKey(account, objectId)), true)
  }
  forgetUnsent(account)
}

/** Removes what was set aside for an account. */
export function forgetUnsent(account: string): void {
  for (const { objectId } of keptFor(account)) indexedDB.removeValue(textKey(account, objectId), () => {})
  store.removeValue(asidePrefix + account)
}

export const forgetAllUnsent = (): void =>
  store.keys(asidePrefix).forEach((key) => forgetUnsent(key.slice(asidePrefix.length)))

const keptFor = (account: string) => store.getValue<Kept[]>(asidePrefix + account) ?? []

const textAt = (key: string): Promise<JournalText | undefined> =>
  new Promise((resolve, reject) =>
    indexedDB.getValue(key, (error, text) => (error ? reject(error) : resolve(text))),
  )

const putText = (key: string, text: JournalText): Promise<void> =>
  new Promise((resolve, reject) =>
    indexedDB.setValue(key, text, (error) => (error ? reject(error) : resolve())),
  )
