import { DatastoreObject } from '../journal/entry'
import { notice } from '../notice'
import { say } from '../texts'

let entry: DatastoreObject | null = null

/** The page's own journal entry: always the same object. */
export function getDatastoreObject(): DatastoreObject {
  if (!entry) {
    entry = new DatastoreObject()
    entry.onReplaced = () => notice(say('unreadable'), { ms: 5000 })
  }
  return entry
}
