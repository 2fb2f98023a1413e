import { timeOfChange } from 'vorla-web/datastore'
import { notice } from 'vorla-web/notice'
import * as file from '../../modules/file'
import type { Listed, Metadata } from '../../modules/journal'
import * as journal from '../../modules/journal'
import * as localization from '../../modules/localization'
import * as server from '../../modules/server'
import * as stats from '../../modules/stats'
import * as user from '../../modules/user'
import type { Place } from './entries'

/** Why nothing came of an operation: the child closed its dialog, or this entry doesn't allow it. */
type Undone = 'closed' | 'refused'

/** What can be done with an entry, from its popup or with all checked ones at once. */
export interface Operation {
  /** Its button's element id. */
  id: string
  /** Its picture's file name, and its id in a popup. */
  name: string
  /** Key of its name. The question before it has the same key with "_one" or "_other". */
  title: string
  /** Whether the journal on the screen allows it, and the entry, if it is about a single one. */
  isPossible(place: Place, entry?: Listed): boolean
  run(entry: Listed, place: Place): Promise<Undone | void>
  /** Afterwards the journal on the screen holds other entries. */
  changesList?: boolean
  /** Key of what a child reads when it fails, whatever the cause. */
  failure?: string
}

export function journalOperations(): Operation[] {
  const { t } = localization

  function refuse(reason: string): Undone {
    notice(t(reason))
    return 'refused'
  }

  async function copyToClass(entry: Listed, place: Place) {
    const target = user.getSharedJournal()!
    if (!place.id) return journal.copyToRemote(entry, target)
    const { objectId } = entry
    const { metadata, text } = await journal.loadEntry(entry, place.id)
    await server.putJournalEntry(target, objectId, { metadata, text, objectId }, user.getServerURL())
  }

  return [
    {
      id: 'copyjournalbutton',
      name: 'copy-journal',
      title: 'CopyToLocal',
      isPossible: ({ type }) => type !== 'local',
      async run(entry, place) {
        stats.trace('journal', 'copy_to_local', entry.objectId)
        await journal.copyToLocal(entry, place.id!)
        await journal.load()
      },
    },
    {
      id: 'copycloudonebutton',
      name: 'copy-cloud-one',
      title: 'CopyToPrivate',
      isPossible: ({ type }) => type !== 'private' && !!user.getPrivateJournal() && user.isConnected(),
      run(entry, place) {
        stats.trace('journal', 'copy_to_private', entry.objectId)
        return place.id
          ? journal.copyToPrivate(entry, place.id)
          : journal.copyToRemote(entry, user.getPrivateJournal()!)
      },
    },
    {
      id: 'copycloudallbutton',
      name: 'copy-cloud-all',
      title: 'CopyToShared',
      isPossible: ({ type }, entry) =>
        type !== 'shared' && !entry?.metadata.assignmentId && !!user.getSharedJournal() && user.isConnected(),
      run(entry, place) {
        stats.trace('journal', 'copy_to_shared', entry.objectId)
        return copyToClass(entry, place)
      },
    },
    {
      id: 'copydevicebutton',
      name: 'copy-to-device',
      title: 'CopyToDevice',
      isPossible: () => true,
      async run(entry, place) {
        const { metadata, text } = await journal.loadEntry(entry, place.id)
        const name = await file.writeFile(null, metadata, text)
        if (!name) return 'closed'
        notice(t('FileWroteTo', { file: name }))
      },
      failure: 'ErrorWritingFile',
    },
    {
      id: 'duplicatebutton',
      name: 'duplicate',
      title: 'Duplicate',
      isPossible: ({ type }, entry) => type === 'local' && !entry?.metadata.assignmentId,
      changesList: true,
      async run(entry) {
        if (entry.metadata.assignmentId) return refuse('CannotDuplicateAssignment')
        stats.trace('journal', 'duplicate', entry.objectId)
        await journal.duplicateEntry(entry)
      },
    },
    {
      id: 'removebutton',
      name: 'list-remove',
      title: 'Erase',
      isPossible: () => true,
      changesList: true,
      async run(entry, { id }) {
        if (entry.metadata.assignmentId) return refuse('CannotDeleteAssignment')
        stats.trace('journal', 'remote_entry', entry.objectId)
        const removed = journal.deleteEntry(entry, !id, id)
        // From this device it is gone at once, however long a server takes to forget it.
        if (id && !(await removed)) throw new Error(`Unable to erase ${entry.objectId}`)
      },
    },
  ]
}

/** Changes an entry where it stands, and brings the change to the child's other journal. */
export async function changeEntry(entry: Listed, changes: Partial<Metadata>, place: Place): Promise<void> {
  if (place.id && (await changeOnServer(entry, changes, place.id))) await journal.synchronize()
  else await journal.updateFavorite(entry.objectId, changes)
}

/** False when this device holds newer work: the old text with a new date would replace it. */
async function changeOnServer(
  { objectId }: Listed,
  changes: Partial<Metadata>,
  journalId: string,
): Promise<boolean> {
  const { metadata, text } = await journal.loadEntry({ objectId }, journalId)
  const here = journalId === user.getPrivateJournal() ? journal.getByObjectId(objectId) : undefined
  if ((here?.metadata.timestamp ?? 0) > (metadata.timestamp ?? 0)) return false
  // The server replaces the whole entry, so its text goes along.
  const changed = { metadata: { ...metadata, ...changes, timestamp: timeOfChange(metadata) }, text, objectId }
  await server.putJournalEntry(journalId, objectId, changed, user.getServerURL())
  return true
}
