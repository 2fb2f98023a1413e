import { localStorage as store } from 'vorla-web/datastore'
import { getToken, putUser, type UserChanges } from '../server'
import { getServerURL, getUser } from './record'

/*
 * What a child changes in her record waits on this device, under her account, until her server has answered: it
 * may be away, she may leave the page, or her session may end. Not so her name and her password: with these she
 * logs in, so she must know at once whether they hold.
 */

const prefix = 'vorla_changes_'

export function waitingFor(account = getToken()?.x_key): UserChanges {
  const waiting = store.getValue<UserChanges>(prefix + account) ?? {}
  if (account !== getToken()?.x_key || !getUser()) return waiting
  const known: UserChanges = { ...getUser(), color: getUser()?.colorvalue }
  return Object.fromEntries(Object.entries(waiting).filter(([member, value]) => isSame(value, known[member])))
}

/** Before her record changes: what stays as it is there mustn't undo later what she has set elsewhere. */
export function noteChanges({ name: _, password: __, scrollValue: ___, ...changes }: UserChanges): void {
  const known: UserChanges = { ...getUser(), color: getUser()?.colorvalue }
  const news = Object.entries(changes).filter(([member, value]) => !isSame(value, known[member]))
  if (news.length)
    store.setValue(prefix + getToken()?.x_key, { ...waitingFor(), ...Object.fromEntries(news) })
}

/** Fails when the server refuses them, or doesn't answer. */
export async function send(changes: UserChanges): Promise<unknown> {
  const account = getToken()?.x_key
  const answer = await putUser(undefined, changes, getServerURL())
  // What she has changed again since then stays.
  const others = Object.entries(waitingFor(account)).filter(
    ([member, value]) => !isSame(value, changes[member]),
  )
  store.setValue(prefix + account, Object.fromEntries(others))
  return answer
}

/** Her record holds them already, so nobody needs to know whether it succeeds. */
export async function sendWaiting(): Promise<void> {
  const changes = waitingFor()
  if (Object.keys(changes).length) await send(changes).catch(() => {})
}

/** Without an account, everybody's. */
export const forgetChanges = (account = ''): void => store.keys(prefix + account).forEach(store.removeValue)

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)
