import { localStorage as store } from 'vorla-web/datastore'

/** Somebody who signed in on this device. */
export interface RecentUser {
  name: string
  /** Place in the colour table. */
  color: number
  /** Without an address for a user of this device alone. */
  server?: { url: string }
}

const key = 'vorla_history'
const maxUserHistory = 3

/** Oldest first. Another tab may have added somebody since. */
export const get = (): RecentUser[] => store.getValue<RecentUser[]>(key) ?? []

export function addUser(user: RecentUser): void {
  const users = get()
  const place = users.findIndex((known) => isSame(known, user))
  if (place < 0) return keep([...users, user].slice(-maxUserHistory))
  // The one who was last takes the place that becomes free.
  const others = users.with(place, users.at(-1)!).slice(0, -1)
  keep([...others, user])
}

export function removeUser(user: RecentUser): boolean {
  const users = get()
  const others = users.filter((known) => !isSame(known, user))
  if (others.length === users.length) return false
  keep(others)
  return true
}

export const clean = (): void => store.removeValue(key)

const keep = (list: RecentUser[]): void => void store.setValue(key, list)

const isSame = (one: RecentUser, other: RecentUser) =>
  one.name.toLowerCase() === other.name.toLowerCase() && one.server?.url === other.server?.url
