import { IDBFactory } from 'fake-indexeddb'
import { indexedDB as texts } from 'vorla-web/datastore'

/** For tests: the stores of one computer. Only one is in use at a time. */
export function machine() {
  const store = new Storage()
  const database = new IDBFactory()
  return {
    use() {
      Object.defineProperty(globalThis, 'localStorage', { value: store, configurable: true })
      Object.defineProperty(globalThis, 'indexedDB', { value: database, configurable: true })
      texts.db = null
    },
  }
}

export type Machine = ReturnType<typeof machine>

declare const happyDOM: { setURL(address: string): void }

/** For tests: where the page comes from. */
export const pageAt = (address: string): void => happyDOM.setURL(new URL(address).href)
