import { computed, ref, shallowRef, type Ref } from 'vue'
import { notice } from 'vorla-web/notice'
import type { Listed, Metadata } from '../../modules/journal'
import * as journal from '../../modules/journal'
import * as localization from '../../modules/localization'
import * as stats from '../../modules/stats'
import * as user from '../../modules/user'
import { forServer, forStatistics, search, type JournalQuery } from './query'

export type JournalType = 'local' | 'private' | 'shared'

/** Which journal is on the screen. */
export interface Place {
  type: JournalType
  /** Only a server's journal has one. */
  id?: string
}

const pageJournalSize = 64

/** The entries on the screen: of this device all that answer the query, of a server as many as were read. */
export function useJournalEntries(query: Readonly<Ref<JournalQuery>>) {
  const place = shallowRef<Place>({ type: 'local' })
  /** None until the journal was read. */
  const entries = shallowRef<Listed[]>()
  const isLoading = ref(false)
  /** The server gave no answer, and there is no older one. */
  const isUnreachable = computed(() => !entries.value && !isLoading.value)
  let nextOffset = 0
  let total = 0
  let latestRead = 0

  async function read(offset = 0, limit = pageJournalSize): Promise<void> {
    const number = ++latestRead
    const now = Date.now()
    const { id } = place.value
    stats.trace('journal', 'update', forStatistics(query.value, now))
    isLoading.value = !!id
    if (!id) {
      entries.value = search(journal.get(), query.value, now)
      return
    }
    const page = await journal.getRemoteEntries(id, { ...forServer(query.value, now), limit, offset })
    if (number !== latestRead) return // what was asked later counts
    isLoading.value = false
    if (!page.entries) {
      if (entries.value && !offset) notice(localization.t('UnableToConnect'))
      return
    }
    const known = offset ? entries.value! : []
    // New entries on the server push others from one page to the next.
    const ids = new Set(known.map(({ objectId }) => objectId))
    entries.value = [...known, ...page.entries.filter(({ objectId }) => !ids.has(objectId))]
    nextOffset = offset + (page.limit || limit)
    total = page.total ?? 0
  }

  async function readMore(): Promise<void> {
    if (place.value.id && entries.value && !isLoading.value && nextOffset < total) await read(nextOffset)
  }

  /** After a change: the child stays where she is in the list. */
  async function refresh(): Promise<void> {
    await journal.load()
    await read(0, Math.max(pageJournalSize, place.value.id ? nextOffset : 0))
  }

  /** Shows what an entry will be like, before it is saved. */
  function showChange(entry: Listed, changes: Metadata): void {
    const changed = { ...entry, metadata: { ...entry.metadata, ...changes } }
    entries.value = entries.value?.map((one) => (one === entry ? changed : one))
  }

  async function showJournal(type: JournalType): Promise<void> {
    if (type === place.value.type) return
    stats.trace('journal', 'show_journal', type)
    const ids = { local: undefined, private: user.getPrivateJournal(), shared: user.getSharedJournal() }
    place.value = { type, id: ids[type] }
    // Entries of the one journal must never be taken for the other's.
    entries.value = undefined
    nextOffset = 0
    await read()
  }

  stats.trace('journal', 'show_journal', 'local')
  void read()

  return { place, entries, isLoading, isUnreachable, read, readMore, refresh, showChange, showJournal }
}
