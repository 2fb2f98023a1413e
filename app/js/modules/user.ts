import { findIndex, type Pair } from 'vorla-web/colors'
import { localStorage as store } from 'vorla-web/datastore'
import { constant, getClientType } from '../platform'
import * as activities from './activities'
import { removeUser as removeFromHistory } from './history'
import { reviewServer } from './journal/synchronization'
import { forgetSent, forgetUnsent, leaveDevice, putBack, setOthersAside } from './journal/unsent'
import { language } from './localization'
import * as server from './server'
import { clean as sendStats } from './stats'
import { changesOf, forgetChanges, inTurn, sendChanges, settingsOf } from './user/changes'
import { getServerURL, getUser, isConnected, removeUser, setUser, type User } from './user/record'

export {
  getOption,
  getPrivateJournal,
  getServerInformation,
  getServerURL,
  getSharedJournal,
  isConnected,
} from './user/record'

export type { User } from './user/record'

const longestReview = 3000
const longestSilence = 10_000

/** Whether the name is taken on that server. Without one, a name never is. */
export async function checkIfExists(baseurl: string, name: string): Promise<boolean> {
  if (isLocal(baseurl)) return false
  try {
    await server.postUser({ name, role: 'student', beforeSignup: 'true' }, baseurl)
    return false
  } catch (code) {
    if (code === server.failure.nameTaken) return true
    return nameRefused(code)
  }
}

/** Creates the user: on that server, or on this device alone. A server's user then logs in. */
export async function signup(baseurl: string, name: string, password: string, color: Pair): Promise<unknown> {
  checkName(name)
  if (!store.test) throw nothingKept()
  await activities.load().catch((error) => console.log('Unable to load the activities', error))
  const user = {
    name: `${name}`,
    password: `${password}`,
    color,
    role: 'student',
    language,
    options: { stats: true, sync: true },
    favorites: activities.getFavoritesName(),
    activities: activities.get(),
  }
  if (!isLocal(baseurl)) {
    return server.postUser(user, baseurl)
  }
  if (getUser()?.token) await leave()
  setUser({
    ...user,
    color: findIndex(color),
    colorvalue: color,
    options: { stats: false, sync: false },
    server: { url: '' },
  })
}

export async function login(baseurl: string, name: string, password: string): Promise<User> {
  // Asked first: it fails soon when nobody answers there, while a password may take a busy server long.
  const information = await server.getServerInformation(baseurl)
  const { token, user } = await server.loginUser({ name: `${name}`, password: `${password}` }, baseurl)
  const session = { token: { x_key: user._id, access_token: token }, connected: true, isLeaving: undefined }
  const record = { ...fromServer(user), ...session }
  const before = server.getToken()
  if (before && before.x_key !== user._id) await leave()
  if (!getUser()) await setOthersAside(user._id)
  // Without a token, the stored user is one of this device who now joins a server: the journal is hers.
  if (!before && getUser()?.networkId !== user._id) forgetSent()
  const known = await keep({ ...record, server: information })
  // Her screens read it there, and would stay empty.
  if (!getUser()) throw nothingKept()
  return known
}

/** The user as her server knows her now. */
export const get = (): Promise<User | null> => inTurn(ask)

async function ask(): Promise<User | null> {
  const stored = getUser()
  if (!isConnected()) return stored
  try {
    const [user, information] = await Promise.all([
      server.getUser(undefined, getServerURL()),
      server.getServerInformation(getServerURL()),
    ])
    const record = { ...fromServer(user), token: stored?.token, server: information }
    // She may have left while the server was thinking.
    if (server.getToken()?.access_token !== stored?.token?.access_token) return getUser()
    const known = await keep(record)
    await tryToSendChanges()
    return known
  } catch (code) {
    if (isAtHome(code)) return stored
    throw code
  }
}

/** The program goes on with what lies on this device, also while the school's server is in trouble. */
const isAtHome = (code: unknown) =>
  getClientType() === constant.appType &&
  (code === server.failure.noReply || code === server.failure.unreadable)

/** `dataLocal` is the same change as the device keeps it, where that differs from the server's form. */
export async function update(data: server.UserChanges, dataLocal?: Partial<User>): Promise<User | null> {
  const { name, password } = data
  if (name !== undefined) checkName(name)
  const isRenamed = name !== undefined && name !== getUser()?.name
  // With these she logs in: they change here when her server has taken them, and she learns at once if it hasn't.
  if (isConnected() && (isRenamed || password !== undefined)) {
    await findServer()
    await server.putUser(undefined, { name, password }, getServerURL()).catch(nameRefused)
  }
  const before: Partial<User> = getUser() ?? {}
  // A record from an earlier version doesn't say what her server knew: it was what stood there.
  setUser({ onServer: settingsOf(before), ...before, ...(dataLocal ?? (data as Partial<User>)) })
  // A name or password that her server has taken doesn't wait, or she might hear that it failed.
  const account = server.getToken()?.x_key
  if (isConnected() && account && Object.keys(changesOf(account)).length)
    await Promise.race([inTurn(sendChanges), silence()]).catch((code) => {
      if (!isAtHome(code)) throw code
    })
  return getUser()
}

/** A server that hangs holds up every turn in a browser: she isn't kept waiting for all that come before hers. */
const silence = () =>
  new Promise<never>((_, reject) => setTimeout(reject, longestSilence, server.failure.noReply))

/** Fails soon when nobody answers. A server that hangs would do later what she believes to have failed. */
const findServer = () => server.getServerInformation(getServerURL())

/** What the server doesn't take now waits for another time. */
const tryToSendChanges = () => sendChanges().catch(() => {})

/** The user stays on this device, without her server. */
export async function logout(): Promise<void> {
  if (getClientType() === constant.webAppType || !isConnected()) return
  setUser({ server: { url: '' }, token: undefined })
}

/** Ends the child's use of this device: her record, her journal and her pending statistics go. */
export async function leave(deleteUnsent = false): Promise<void> {
  const account = server.getToken()?.x_key
  sendStats(true)
  if (deleteUnsent && account) forgetUnsent(account)
  await leaveDevice(deleteUnsent ? undefined : account, removeUser)
}

/** The child logs off. What her server lacks, or has lost meanwhile, waits here for her next login. */
export async function logOff(): Promise<void> {
  const patience = new Promise((resolve) => setTimeout(resolve, longestReview))
  const looked = server.getToken() && Promise.race([inTurn(tryToSendChanges).then(reviewServer), patience])
  const failure = await looked?.catch((code) => code)
  return failure === server.failure.sessionExpired ? leaveExpired() : leave()
}

/**
 * The same when the server no longer knows her session. It may have been set back to an older state, and lack
 * what it once had: her whole journal is kept for her next login. Her account may be missing, too, where an empty
 * server stands in for a moment before its backup is there.
 */
export async function leaveExpired(): Promise<void> {
  sendStats(true)
  await leaveDevice(server.getToken()?.x_key, removeUser, true)
}

/**
 * Deletes the account on the server. In the program the child goes on with her journal, without a
 * server; in a browser nothing of her stays. Reload the page afterwards.
 */
export async function deleteAccount(): Promise<void> {
  const [user] = await Promise.all([get(), findServer()])
  const account = server.getToken()?.x_key
  await server.deleteUser(undefined, getServerURL())
  if (user) removeFromHistory({ name: user.name, color: user.color, server: { url: getServerURL() } })
  if (getClientType() === constant.webAppType) return leave(true)
  if (account) forgetUnsent(account)
  await logout()
}

const isLocal = (baseurl?: string) => getClientType() === constant.appType && !baseurl

/** What she has changed here lies over what her server says, until it has heard of it. */
async function keep(user: Partial<User>): Promise<User> {
  const account = user.token!.x_key
  const changes = changesOf(account)
  const options = { ...user.options, ...changes.options }
  const record = { ...user, onServer: settingsOf(user), ...changes, options }
  setUser(record)
  forgetChanges(account)
  await putBack(account)
  return record as User
}

/** These signs mean something else in the places that a name is written to. */
export const validateName = (name: string): boolean => !/[<>&"']/.test(name)

function checkName(name: string) {
  if (!validateName(name)) throw invalidName()
}

function nameRefused(code: unknown): never {
  throw code === server.failure.refused ? invalidName() : code
}

/** Some browsers are set to let no page keep anything; in others the store is full. */
const nothingKept = () => new Error('Nothing can be stored')

const invalidName = () => new Error('Invalid username: contains forbidden characters')

/** A server's user as the device keeps her. */
function fromServer(user: server.ServerUser): Partial<User> {
  // Whatever answers at that address, it isn't our server.
  if (typeof user?._id !== 'string') throw server.failure.unreadable
  // What it remembers of the activities is as old as her account.
  const { color, private_journal, shared_journal, activities: _, ...others } = user
  return {
    ...others,
    color: findIndex(color as Pair),
    colorvalue: color as Pair,
    privateJournal: private_journal as string,
    sharedJournal: shared_journal as string,
    networkId: user._id,
  }
}
