import { localStorage as store } from 'vorla-web/datastore'
import { getToken, getUser as getServerUser, putUser } from '../server'
import { getServerURL, getUser, setUser, type Options, type Settings, type User } from './record'

/*
 * What a child sets holds at once, also while her server is away. Her record says beside it what the server knew
 * last: where the two differ, the server must still hear of it, also when an activity wrote it there. What it hasn't
 * heard when she leaves this device waits here under her account.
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
  return user.onServer ? differing(settingsOf(user), user.onServer) : {}
}

function differing(here: Settings, there: Settings): Settings {
  const changes = differingMembers(here, there)
  // Each box counts for itself: she may have ticked the other one elsewhere.
  if (changes.options) changes.options = differingMembers(changes.options, there.options)
  return changes
}

const differingMembers = <Form extends object>(here: Form, there: Form | undefined): Partial<Form> =>
  Object.fromEntries(
    Object.entries(here).filter(
      ([member, value]) => JSON.stringify(value) !== JSON.stringify(there?.[member as keyof Form]),
    ),
  ) as Partial<Form>

let last: Promise<unknown> = Promise.resolve()

/** Asking the server who she is and telling it what she sets: on a slow line, one might overtake the other. */
export function inTurn<Result>(talk: () => Promise<Result>): Promise<Result> {
  const talked = last.then(talk)
  last = talked.catch(() => {})
  return talked
}

/** Fails when the server refuses them, or doesn't answer. */
export async function sendChanges(): Promise<void> {
  const account = getToken()?.x_key
  const changes = account ? changesOf(account) : {}
  if (!Object.keys(changes).length) return
  const settings = settingsOf(getUser()!)
  // An older server replaces both boxes: the other one is sent as it is there now.
  const options = changes.options && {
    ...((await getServerUser(undefined, getServerURL())).options as Options),
    ...changes.options,
  }
  // She may have left while the server was thinking.
  if (getToken()?.x_key !== account) return
  // It may take them though its answer never comes: until then, only the others are known there.
  setUser({ onServer: differing(settings, changes) })
  // The server knows the colours as a pair alone.
  const { colorvalue: color, ...others } = changes
  await putUser(undefined, { ...others, color, options }, getServerURL())
  if (getToken()?.x_key === account) setUser({ onServer: settings })
}

export function setChangesAside(account: string): void {
  const changes = changesOf(account)
  if (Object.keys(changes).length) store.setValue(asidePrefix + account, changes)
}

/** Without an account, everybody's. */
export const forgetChanges = (account = ''): void =>
  store.keys(asidePrefix + account).forEach(store.removeValue)
