import { owner } from '../tabs'
import { beginWrite } from './pending'
import { endWithPage } from './reading'
import type { Entry } from './types'

/**
 * The browser writes the local store to the disk up to a minute late; a power cut would take the newest
 * entries out of the journal. So copies of their metadata lie here, where they are on the disk at once.
 */
export interface Copy extends Entry {
  /** Who has made it. */
  owner: string
  /** When it was written. */
  time: number
}

const name = 'vorla_copies'

export const keepCopy = (entry: Entry): void =>
  change((store) => store.put({ ...entry, owner: owner(), time: Date.now() } satisfies Copy))

export const dropCopy = (objectId: string): void => change((store) => store.delete(objectId))

/** Settles when the disk has lost them. */
export const dropAllCopies = (): Promise<void> => {
  change((store) => store.clear())
  return written
}

export async function readCopies(): Promise<Copy[]> {
  try {
    const store = (await database()).transaction(name).objectStore(name)
    return await new Promise((resolve, reject) => {
      const request = store.getAll()
      request.onsuccess = () => resolve(request.result)
      request.onerror = () => reject(request.error)
      endWithPage(request)
    })
  } catch (error) {
    console.log('The copies of the newest entries can’t be read:', error)
    return []
  }
}

type Change = (store: IDBObjectStore) => void
let waiting: Change[] = []
let written = Promise.resolve()

/** What changes in one moment is written in one go: the disk takes its time each time. */
function change(next: Change) {
  if (waiting.push(next) > 1) return
  const end = beginWrite()
  written = write()
    .catch((error) => console.log('There is no copy of the newest entry:', error))
    .finally(end)
}

async function write(): Promise<void> {
  const db = await database().catch((error) => {
    waiting = []
    throw error
  })
  const changes = waiting
  waiting = []
  const transaction = db.transaction(name, 'readwrite', { durability: 'strict' })
  changes.forEach((next) => next(transaction.objectStore(name)))
  transaction.commit()
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(transaction.error)
  })
}

let opened: Promise<IDBDatabase> | null = null

function database(): Promise<IDBDatabase> {
  opened ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(name, 1)
    request.onupgradeneeded = () => request.result.createObjectStore(name, { keyPath: 'objectId' })
    request.onerror = () => reject(request.error)
    request.onsuccess = () => {
      const db = request.result
      db.onclose = () => (opened = null)
      db.onversionchange = () => {
        db.close()
        opened = null
      }
      resolve(db)
    }
  }).catch((error) => {
    opened = null
    throw error
  })
  return opened
}
