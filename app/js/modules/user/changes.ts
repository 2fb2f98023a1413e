import { localStorage as store } from 'vorla-web/datastore'
import { getToken, putUser } from '../server'
import { getServerURL, getUser, setUser, type Settings, type User } from './record'

/*
 * What a child sets holds at once, also while her server is away. Her record says beside it what the server knew
 * last: where the two differ, the server must still hear of it. What it hasn't heard when she leaves this device
 * waits here under her account.
 */

const asidePrefix = 'vorla_changes_'

export const settingsOf = (user: Partial<User>): Settings => {
  const { color, colorvalue, language, options, favorites, scrollValue } = user
  return { color, colorvalue, language, options, favorites, scrollValue }
}

/** What her server doesn't know yet. */
export function changesOf(account: string): Settings {
  const user = getUser()
  if (user?.token?.x_key !== account) return store.getValue<Settings>(asidePrefix + account) ?? {}
  const { onServer } = user
  const isNew = ([member, value]: [string, unknown]) =>
    onServer && JSON.stringify(value) !== JSON.stringify(onServer[member as keyof Settings])
  return Object.fromEntries(Object.entries(settingsOf(user)).filter(isNew))
}

/** Fails when the server refuses them, or doesn't answer. */
export async function sendChanges(): Promise<void> {
  const account = getToken()?.x_key
  const changes = account ? changesOf(account) : {}
  if (!account || !Object.keys(changes).length) return
  // The server knows the colours as a pair alone.
  const { colorvalue: color, ...others } = changes
  await putUser(undefined, { ...others, color }, getServerURL())
  if (getToken()?.x_key === account) setUser({ onServer: { ...getUser()!.onServer, ...changes } })
}

export function setChangesAside(account: string): void {
  const changes = changesOf(account)
  if (Object.keys(changes).length) store.setValue(asidePrefix + account, changes)
}

/** Without an account, everybody's. */
export const forgetChanges = (account = ''): void =>
  store.keys(asidePrefix + account).forEach(store.removeValue)
