import type { Ref } from 'vue'
import { notice } from 'vorla-web/notice'
import * as activities from '../../modules/activities'
import * as file from '../../modules/file'
import type { Listed, Metadata } from '../../modules/journal'
import * as journal from '../../modules/journal'
import * as localization from '../../modules/localization'
import * as stats from '../../modules/stats'
import { constant, getClientType } from '../../platform'
import { refusal } from '../account/joinServer'
import { assignmentState } from './assignments'
import type { useJournalEntries } from './entries'
import { changeEntry, type Operation } from './operations'
import type { JournalQuery } from './query'
import { activityOf, canOpen } from './row'

type Shown = Pick<ReturnType<typeof useJournalEntries>, 'place' | 'refresh' | 'showChange'> & {
  query: Readonly<Ref<JournalQuery>>
}

/** What a child does in her journal. Whatever fails says so in a notice, and the list shows what is true. */
export function useJournalActions({ place, query, refresh, showChange }: Shown) {
  const { t } = localization

  /** What runs now: children press again and again. */
  const running = new Set<string>()

  async function once(name: string, action: () => Promise<unknown>, failure?: string) {
    if (running.has(name)) return
    running.add(name)
    await action().catch((error) => notice(explain(error, failure)))
    running.delete(name)
  }

  function explain(error: unknown, failure?: string): string {
    console.log('The journal reports', error)
    if (failure) return t(failure)
    return typeof error === 'number' ? refusal(error) : t('DidNotWork')
  }

  const runCurrentActivity = (entry: Listed) =>
    once('open', async () => {
      if (!canOpen(entry)) return
      const { id } = place.value
      const activity = activityOf(entry)
      if (activities.isGeneric(activity)) {
        // Safari opens a window only at the very moment of the press.
        const shown = getClientType() === constant.webAppType ? window.open('', '_blank', 'popup') : null
        const { metadata, text } = await journal.loadEntry(entry, id).catch((error) => {
          shown?.close()
          throw error
        })
        return file.openAsDocument(metadata, text, entry.objectId, shown)
      }
      const { objectId, metadata } = id
        ? await journal.bringHere(entry, id)
        : { ...entry, ...(await journal.loadEntry(entry)) }
      const view = query.value.assignment ? 'assignment_view' : 'journal_view'
      activities.runActivity(activity, objectId, metadata.title, null, false, view)
    })

  const runOperation = (operation: Operation, entry: Listed) =>
    once(
      operation.id + entry.objectId,
      async () => {
        const from = place.value
        await operation.run(entry, from)
        // She may be looking already at the journal that she has copied it to.
        if (operation.changesList || place.value !== from) await refresh()
      },
      operation.failure,
    )

  async function runOnAll(operation: Operation, entries: Listed[]) {
    const from = place.value
    const failures = new Set<string>()
    let isAnyDone = false
    for (const entry of entries) {
      const undone = await operation.run(entry, from).catch((error) => {
        failures.add(explain(error, operation.failure))
        return 'failed'
      })
      if (undone === 'closed') break
      isAnyDone ||= !undone
    }
    if (isAnyDone && !failures.size) notice(t(operation.id === 'removebutton' ? 'Erasing' : 'Copying'))
    failures.forEach((text) => notice(text))
    await refresh()
  }

  async function change(entry: Listed, changes: Metadata) {
    const { id } = place.value
    showChange(entry, changes)
    await changeEntry(entry, changes, place.value).catch((error) => {
      // What is saved on this device goes to the server another time.
      if (id || typeof error !== 'number') notice(explain(error))
    })
    await refresh()
  }

  function toggleFavorite(entry: Listed) {
    stats.trace('journal', 'switch_favorite', entry.objectId)
    return change(entry, { keep: entry.metadata.keep ? 0 : 1 })
  }

  function rename(entry: Listed, title: string) {
    stats.trace('journal', 'rename_entry', entry.objectId, place.value.id)
    return change(entry, { title, title_set_by_user: '1' })
  }

  const submitAssignment = (entry: Listed) =>
    once(
      'submit',
      async () => {
        const now = Date.now()
        const state = assignmentState(entry, now)
        if (state === 'handedIn') return notice(t('AssignmentAlreadySubmitted'))
        if (state === 'over') return notice(t('AssignmentDueDatePassed'))
        const metadata = { ...entry.metadata, isSubmitted: true, submissionDate: now }
        const isFirst = await journal.postAssignment({ objectId: entry.objectId, metadata })
        notice(t(isFirst ? 'AssignmentSubmitted' : 'AssignmentAlreadySubmitted'))
        await refresh()
      },
      'AssignmentError',
    )

  const syncJournal = () => once('sync', () => journal.synchronize().then(refresh), 'UnableToConnect')

  /** A choice of files that the child closes may never end: the next one begins all the same. */
  const copyFromDevice = () =>
    file
      .askAndReadFiles()
      .then(refresh)
      .catch((error) => console.log('No file was read:', error))

  return {
    runCurrentActivity,
    runOperation,
    runOnAll,
    toggleFavorite,
    rename,
    submitAssignment,
    syncJournal,
    copyFromDevice,
  }
}
