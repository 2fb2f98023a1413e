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

let users = store.getValue<RecentUser[]>(key) ?? []

/** Oldest first. */
export const get = (): RecentUser[] => [...users]

export function addUser(user: RecentUser): void {
  const place = users.findIndex((known) => isSame(known, user))
  if (place < 0) return keep([...users, user].slice(-maxUserHistory))
  // The one who was last takes the place that becomes free.
  const others = users.with(place, users.at(-1)!).slice(0, -1)
  keep([...others, user])
}

export function removeUser(user: RecentUser): boolean {
  const others = users.filter((known) => !isSame(known, user))
  if (others.length === users.length) return false
  keep(others)
  return true
}

export function clean(): void {
  users = []
  store.removeValue(key)
}

function keep(list: RecentUser[]) {
  users = list
  store.setValue(key, list)
}

const isSame = (one: RecentUser, other: RecentUser) =>
  one.name.toLowerCase() === other.name.toLowerCase() && one.server?.url === other.server?.url
