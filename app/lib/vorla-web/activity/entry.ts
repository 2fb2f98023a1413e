import { environment } from '../env'
import { DatastoreObject } from '../journal/entry'
import { indexedDB } from '../journal/database'
import { readMetadata, removeMetadata } from '../journal/metadata'
import { notice } from '../notice'
import { say } from '../texts'

let entry: DatastoreObject | null = null

/** The page's own journal entry: always the same object. */
export function getDatastoreObject(): DatastoreObject {
  if (!entry) {
    entry = new DatastoreObject()
    indexedDB.load() // a page that is being closed has no time to open it
    entry.onReplaced = () => notice(say('unreadable'), { ms: 5000 })
    entry.onBegun = (begun) => history.replaceState({ ...history.state, begun }, '')
  }
  return entry
}

/**
 * The address of a new work names no entry, or the one that it stands beside. When its page is loaded again, by a key,
 * by "back" or by a tablet that had put it away, it goes on with the entry that it has begun: the browser keeps that
 * id for this page alone.
 */
function goOn(begun: string) {
  const { objectId, sharedId } = environment()
  const stored = readMetadata(begun)
  if (objectId === begun || sharedId || !stored) return
  const { textsize, title_set_by_user: isNamed, description } = stored
  // Nothing was in it yet: a new one takes its place, and the page greets her as a new one does.
  if (!textsize && isNamed !== '1' && !description) return removeMetadata(begun)
  const address = new URL(location.href)
  address.searchParams.set('o', begun)
  history.replaceState(history.state, '', address)
}
const begun: unknown = globalThis.history?.state?.begun
if (typeof begun === 'string') goOn(begun)
