import type { Store } from './database'
import { isFields } from './incoming'
import { Refusal } from './refusal'

/** Keeps what pages report about their use, each record as the JSON text that came, under the sender's account. */
export function keepStatistics(store: Store, account: string, records: unknown): void {
  if (!Array.isArray(records) || records.length > 1000 || !records.every(isFields))
    throw new Refusal('unreadable')
  const insert = store.prepare('insert into statistics (account, record) values (?, ?)')
  store.transaction(() => {
    for (const record of records) insert.run([account, JSON.stringify({ ...record, user_id: account })])
  })()
}
