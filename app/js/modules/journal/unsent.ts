import {
  dropAllCopies,
  find,
  indexedDB,
  localStorage as store,
  readCopies,
  remove,
} from 'vorla-web/datastore'
import type { JournalText } from 'vorla-web/datastore'
import { setChangesAside } from '../user/changes'
import { getOption } from '../user/record'
import { isSameState, type Dated } from './comparison'
import { removeAll, write } from './local'

/*
 * A device may serve many children. When one leaves it, her journal goes; only work that her server
 * may not hold is set aside under her account, and comes back when she logs in again. So are her settings.
 */

interface Kept extends Dated {
  /** What was noted as sent of it. */
  sent?: number
}

const sentKey = 'vorla_sent'
const maybeSentKey = 'vorla_maybe_sent'
const asidePrefix = 'vorla_aside_'
const textKey = (account: string, objectId: string) => `${account} ${objectId}`

type Times = Record<string, number | undefined>

const times = (key: string) => store.getValue<Times>(key) ?? {}

const note = (key: string, objectId: string, timestamp?: number): void =>
  void store.setValue(key, { ...times(key), [objectId]: timestamp })

/** Notes that the server holds an entry as it was changed last at that time. */
export const noteSent = (objectId: string, timestamp?: number): void => note(sentKey, objectId, timestamp)

/** The same before the server has answered: the page may be left meanwhile. */
export const noteMaybeSent = (objectId: string, timestamp?: number): void =>
  note(maybeSentKey, objectId, timestamp)

export const isSent = (objectId: string, timestamp: number | undefined): boolean =>
  times(sentKey)[objectId] === timestamp

/**
 * Corrects the notes by the server's list, and gives the entries that were changed both here and elsewhere since
 * the two were equal.
 */
export function reviewSent(local: readonly Dated[], remote: readonly Dated[]): Set<string> {
  const [before, maybeSent] = [times(sentKey), times(maybeSentKey)]
  const listed = new Map(remote.map(({ objectId, metadata }) => [objectId, metadata]))
  const sent: Times = {}
  const changedTwice = new Set<string>()
  for (const { objectId, metadata } of local) {
    const theirs = listed.get(objectId)
    const [here, there] = [metadata.timestamp, theirs?.timestamp]
    if (!theirs || there === undefined) continue
    // Since the server has the entry, its first upload came through.
    const known = before[objectId] ?? maybeSent[objectId]
    if (there === here && !isSameState(metadata, theirs)) changedTwice.add(objectId)
    else if (there === here || there === maybeSent[objectId]) sent[objectId] = there
    else if (known !== undefined) {
      // A server that was set back to an older state holds no more than it says.
      sent[objectId] = Math.min(known, there)
      if (here !== known && there > known) changedTwice.add(objectId)
    }
    // What was handed in replaces even what she has changed here since.
    if (theirs.isSubmitted && here! > there) changedTwice.add(objectId)
  }
  store.setValue(sentKey, sent)
  return changedTwice
}

export function forgetSent(): void {
  store.removeValue(sentKey)
  store.removeValue(maybeSentKey)
}

/**
 * Ends a child's use of this device. `forgetUser` runs once her work is safe, before her journal goes. With
 * `sentToo` the work that her server has is set aside as well, if there is room for it: a journal that she keeps
 * off the server doesn't come back from there.
 */
export async function leaveDevice(
  account: string | undefined,
  forgetUser: () => void,
  sentToo = !getOption('sync'),
): Promise<void> {
  if (account) {
    setChangesAside(account)
    const seen = new Set<string>()
    const state = ({ objectId, metadata }: Dated) => `${objectId} ${metadata.timestamp}`
    // Large work takes its time: what another tab saves meanwhile is set aside, too. If that never stops saving, she
    // leaves all the same.
    for (let looks = 0; looks < 10; looks++) {
      const all = find().filter((entry) => !seen.has(state(entry)))
      if (!all.length) break
      all.forEach((entry) => seen.add(state(entry)))
      const sent = times(sentKey)
      const unsent = all.filter(({ objectId, metadata }) => sent[objectId] !== metadata.timestamp)
      if (!sentToo) await setAside(account, unsent)
      else await setAside(account, all).catch(() => setAside(account, unsent))
    }
  }
  // All in one moment: a late answer of her server would put back what was set aside.
  const dropped = dropAllCopies()
  forgetUser()
  forgetSent()
  await Promise.all([dropped, removeAll()])
}

/**
 * Before a child logs in where nobody is: another may have left a sheet open in a second tab, and gone on there, or
 * that tab was still fetching her journal. That waits for her, too.
 */
export async function setOthersAside(account: string): Promise<void> {
  const makers = new Map((await readCopies()).map(({ objectId, owner }) => [objectId, owner]))
  for (const entry of find()) {
    // What was fetched has no copy; her server has signed it.
    const maker = makers.get(entry.objectId) ?? (entry.metadata.user_id as string | undefined)
    if (!maker || maker === account) continue
    // Without room for it, this child must come in all the same.
    await setAside(maker, [entry]).then(
      () => remove(entry.objectId),
      (error) => console.log('Work of another child stays here:', error),
    )
  }
}

async function setAside(account: string, entries: readonly Dated[]): Promise<void> {
  if (!entries.length) return
  const ids = new Set(entries.map(({ objectId }) => objectId))
  const before = keptFor(account)
  const earlier = before.filter(({ objectId }) => !ids.has(objectId))
  const sent = { ...times(maybeSentKey), ...times(sentKey) }
  const now = entries.map(({ objectId, metadata }) => ({ objectId, metadata, sent: sent[objectId] }))
  try {
    for (const id of ids) {
      const text = await textAt(id)
      if (text !== undefined) await putText(textKey(account, id), text)
    }
    if (!store.setValue(asidePrefix + account, [...earlier, ...now])) throw new Error('The store is full')
  } catch (cause) {
    before.forEach(({ objectId }) => ids.delete(objectId))
    ids.forEach((id) => dropText(textKey(account, id)))
    throw new Error('No room to set work aside', { cause })
  }
}

/** Gives a child who logs in the work that was set aside for her here. */
export async function putBack(account: string): Promise<void> {
  const kept = keptFor(account)
  if (!kept.length) return
  const here = new Map(find().map(({ objectId, metadata }) => [objectId, metadata.timestamp ?? 0]))
  const missing = kept.filter(
    ({ objectId, metadata }) => (here.get(objectId) ?? -1) < (metadata.timestamp ?? 0),
  )
  const sent = Object.fromEntries(missing.map(({ objectId, sent }) => [objectId, sent]))
  // Her server may have lost it since: only its list makes this sure.
  store.setValue(maybeSentKey, { ...times(maybeSentKey), ...sent })
  for (const { objectId, metadata } of missing) {
    const key = textKey(account, objectId)
    await write(objectId, metadata, await textAt(key), true)
    dropText(key) // a journal of pictures may not find room twice
  }
  forgetUnsent(account)
}

/** Removes what was set aside for an account. */
export function forgetUnsent(account: string): void {
  for (const { objectId } of keptFor(account)) dropText(textKey(account, objectId))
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
    indexedDB.setValue(key, text, (error) => (error ? reject(error) : resolve()), { isElsewhere: true }),
  )

const dropText = (key: string): void => indexedDB.removeValue(key, () => {})
