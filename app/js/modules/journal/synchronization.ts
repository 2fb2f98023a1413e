import { find } from 'vorla-web/datastore'
import { failure, getJournal, longestText } from '../server'
import { getPrivateJournal, getServerURL } from '../user/record'
import { compare, type Dated } from './comparison'
import { update, upload } from './transfer'
import { reviewSent } from './unsent'
import { keepVersion } from './versions'

/** Every run tells the page how it goes on, as a window event named "synchronization". */
export interface Progress {
  step: 'compute' | 'start' | 'end'
  /** Entries to download. */
  local?: number
  /** Entries to upload. */
  remote?: number
}

declare global {
  interface WindowEventMap {
    synchronization: CustomEvent<Progress>
  }
}

const syncJournalLimit = 100
/** As many connections as a browser keeps to one server. */
const lanes = 6
/** In letters. Longer texts travel one at a time: six films at once would fill the memory of an old computer. */
const long = 10_000_000

/** Makes the private journal on the server and the entries of this device equal. */
export async function equalize(local: readonly Dated[], isSecondTry = false): Promise<Progress> {
  announce({ step: 'compute' })
  const journalId = getPrivateJournal()!
  const remote = await readList(journalId, local).catch((code) => {
    console.log('WARNING: Unable to sync the journal, error', code)
    throw code
  })
  const { downloads, uploads: newer } = compare(local, remote)
  // Only to read such a text would hold up the home view each time.
  const uploads = newer.filter(({ metadata }) => (metadata.textsize ?? 0) <= longestText)
  const changedTwice = reviewSent(local, remote)
  const planned = { local: downloads.length, remote: uploads.length }
  announce({ step: 'start', ...planned })

  let errors = 0
  let wasOvertaken = false
  const attempt = (transfer: () => Promise<void>, failed: (cause: unknown) => string) => () =>
    transfer().catch((cause) => {
      errors++
      wasOvertaken ||= cause === failure.changed
      console.log(failed(cause))
    })
  const times = timesOf(local)
  const remoteTimes = timesOf(remote)
  const keep = async (objectId: string, givesWay: 'here' | 'there') => {
    if (changedTwice.has(objectId)) await keepVersion(objectId, journalId, givesWay)
  }
  const transfers = [
    ...downloads.map(({ objectId, metadata }) => ({
      size: metadata.textsize ?? 0,
      run: attempt(
        () => keep(objectId, 'here').then(() => update(objectId, journalId, times.get(objectId))),
        (code) => `WARNING: Error ${code} loading entry ${objectId} in remote journal to sync local`,
      ),
    })),
    ...uploads.map(({ objectId, metadata }) => ({
      size: metadata.textsize ?? 0,
      run: attempt(
        () => keep(objectId, 'there').then(() => upload(objectId, journalId, remoteTimes.get(objectId) ?? 0)),
        (cause) => `WARNING: Error ${cause} writing ${objectId} to sync remote journal `,
      ),
    })),
  ]
  const films = transfers.filter(({ size }) => size > long)
  await inLanes(
    transfers.filter(({ size }) => size <= long),
    lanes,
  )
  // She may never stay long enough for the largest: it holds up no other.
  await inLanes(
    films.sort((one, other) => one.size - other.size),
    1,
  )
  if (downloads.length + uploads.length) console.log(`Synchronized ${planned.local}D, ${planned.remote}U`)
  if (errors) console.log(`WARNING: Journal sync completed with ${errors} error(s)`)
  // Her other computer was faster: now its state is known.
  if (wasOvertaken && !isSecondTry) await equalize(find(), true)
  return { step: 'end', ...planned }
}

const timesOf = (list: readonly Dated[]) =>
  new Map(list.map(({ objectId, metadata }) => [objectId, metadata.timestamp ?? 0]))

/** Learns what the server holds now: after an accident that may be less than it once had. */
export async function reviewServer(): Promise<void> {
  const local = find()
  reviewSent(local, await readList(getPrivateJournal()!, local))
}

export const announce = (detail: Progress): void =>
  void window.dispatchEvent(new CustomEvent('synchronization', { detail }))

/** The newest entries; all of them when some of this device's aren't among the newest. */
async function readList(journalId: string, local: readonly Dated[]): Promise<Dated[]> {
  const missing = new Set(local.map(({ objectId }) => objectId))
  const list: Dated[] = []
  for (let limit = syncJournalLimit; ; limit = 1000) {
    const request = list.length ? { limit, offset: list.length } : { limit }
    const { entries, total } = await getJournal(journalId, request, getServerURL())
    for (const entry of entries) missing.delete(entry.objectId)
    list.push(...entries)
    if (!entries.length || !missing.size || !(total > list.length)) return list
  }
}

async function inLanes(transfers: { run: () => Promise<void> }[], lanes: number): Promise<void> {
  const waiting = transfers.values()
  const lane = async () => {
    for (const { run } of waiting) await run()
  }
  await Promise.all(Array.from({ length: lanes }, lane))
}
