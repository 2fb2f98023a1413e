import { endWithPage } from './reading'
import { dropSpare, keepSpare, spareOf } from './spare'
import type { Failure, JournalText } from './types'

const name = 'vorla_filestore'
type Callback<T = void> = (error: Failure | null, result?: T) => void

/** The browser may keep a longer text in a file of its own. */
const longestInside = 25_000

declare global {
  interface Window {
    /** What the page's head has asked for before this code was there; good for one reading. */
    textAhead?: { objectId: string; record: Promise<{ text: JournalText } | null | undefined> }
  }
}

let waiting: Callback[] | null = null

/** The texts of the journal. One can be tens of megabytes long, so they have a database of their own. */
export const indexedDB = {
  db: null as IDBDatabase | null,

  get test(): boolean {
    return !!globalThis.indexedDB
  },

  /** Calls back with −1 without a database in this browser, −2 when it can't be opened. */
  load(callback: Callback = () => {}): void {
    if (this.db) return callback(null)
    if (waiting) return void waiting.push(callback)
    waiting = [callback]
    const opened = (error: Failure | null, db: IDBDatabase | null = null) => {
      this.db = db
      if (error) {
        console.log('FATAL ERROR: indexedDB not supported, could be related to use of private mode')
      }
      const callbacks = waiting ?? []
      waiting = null
      callbacks.forEach((next) => next(error))
    }
    if (!this.test) return queueMicrotask(() => opened(-1))
    try {
      const request = globalThis.indexedDB.open(name, 1)
      request.onupgradeneeded = () => {
        const store = request.result.createObjectStore(name, { keyPath: 'objectId' })
        store.createIndex('objectId', 'objectId', { unique: true })
      }
      request.onerror = () => opened({ code: -2 })
      request.onsuccess = () => {
        const db = request.result
        // Another page may delete or rebuild the database; the next request opens it again.
        db.onclose = () => (this.db = null)
        db.onversionchange = () => {
          db.close()
          this.db = null
        }
        opened(null, db)
      }
    } catch {
      queueMicrotask(() => opened({ code: -2 }))
    }
  },

  /**
   * A power cut would take a new text within half a minute: a long one together with the older one, whose file is
   * gone already, and a short one would leave the older one under the newest metadata. So it is written through, but
   * for short texts that lie elsewhere too: there may be hundreds.
   */
  setValue(objectId: string, text: JournalText, callback: Callback, { isElsewhere = false } = {}): void {
    delete window.textAhead // it may be this text's forerunner
    const written = keepSpare(objectId, text)
    const isShort = () => (typeof text === 'string' ? text : JSON.stringify(text)).length <= longestInside
    request(
      'readwrite',
      (store) => store.put({ objectId, text }),
      (error) => {
        written()
        callback(error)
      },
      isElsewhere && isShort() ? 'default' : 'strict',
    )
  },

  /** Gives nothing for an entry without a text. */
  getValue(objectId: string, callback: Callback<JournalText>): void {
    const spare = spareOf(objectId)
    if (spare) return this.setValue(objectId, spare.text, () => callback(null, spare.text))
    const ahead = window.textAhead
    delete window.textAhead
    if (ahead?.objectId === objectId) {
      return void ahead.record.then((record) =>
        record ? callback(null, record.text) : this.getValue(objectId, callback),
      )
    }
    request<{ text: JournalText } | undefined>(
      'readonly',
      (store) => store.get(objectId),
      (error, record) => callback(error, record?.text),
    )
  },

  getAll(callback: Callback<string[]>): void {
    request<string[]>('readonly', (store) => store.getAllKeys() as IDBRequest<string[]>, callback)
  },

  removeValue(objectId: string, callback: Callback): void {
    delete window.textAhead
    dropSpare(objectId)
    request('readwrite', (store) => store.delete(objectId), callback)
  },
}

function request<T>(
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest,
  callback: Callback<T>,
  durability: IDBTransactionDurability = 'default',
): void {
  indexedDB.load((closed) => {
    if (closed) return callback(closed)
    try {
      const transaction = indexedDB.db!.transaction(name, mode, { durability })
      const asked = ask(transaction.objectStore(name))
      // A full disk shows only at the end of the transaction.
      transaction.oncomplete = () => callback(null, asked.result)
      transaction.onabort = () => callback(transaction.error ?? { code: -1 })
      // Without this the write can die with its page.
      if (mode === 'readwrite') transaction.commit()
      else endWithPage(asked, () => request(mode, ask, callback))
    } catch (error) {
      queueMicrotask(() => callback(error as Error))
    }
  })
}
