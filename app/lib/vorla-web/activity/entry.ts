import { DatastoreObject } from '../journal/entry'
import { indexedDB } from '../journal/database'
import { notice } from '../notice'
import { say } from '../texts'

let entry: DatastoreObject | null = null

/** The page's own journal entry: always the same object. */
export function getDatastoreObject(): DatastoreObject {
  if (!entry) {
    entry = new DatastoreObject()
    indexedDB.load() // a page that is being closed has no time to open it
    entry.onReplaced = () => notice(say('unreadable'), { ms: 5000 })
  }
  return entry
}
