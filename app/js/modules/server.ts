import type { Pair } from 'vorla-web/colors'
import type { Metadata } from 'vorla-web/datastore'
import { constant, getClientType } from '../platform'
import type { Activity } from './activities'
import { expireSession, failure, send } from './server/request'
import { getUser as storedUser, type Token } from './user/record'

export { failure } from './server/request'

/** What a server says about itself, and the address that it was asked at. */
export interface ServerInformation {
  url: string
  name?: string
  description?: string
  presence?: number
  options?: {
    statistics?: boolean
    'min-password-size'?: number
    'consent-need'?: boolean
    'policy-url'?: string
  }
}

export interface RemoteEntry {
  objectId: string
  metadata: Metadata
  /** Left out of lists. */
  text?: unknown
}

export interface JournalPage {
  entries: RemoteEntry[]
  offset: number
  total: number
  limit: number
}

export interface JournalRequest {
  /** Only entries of the activity with this bundle id. */
  typeactivity?: string
  /** Only entries changed since then, in milliseconds. */
  stime?: number
  favorite?: boolean | number
  assignment?: boolean | number
  limit: number
  offset?: number
  title?: string
  sort?: string
}

export interface Login {
  token: string
  user: ServerUser
}

/** Only what changes; the server knows the colours as a pair. */
export interface UserChanges {
  name?: string
  color?: Pair
  password?: string
  [other: string]: unknown
}

/** An account as the server describes it. */
export type ServerUser = Record<string, unknown> & { _id: string }

const paths = {
  dynamicInitActivitiesURL: '/api/v1/activities/',
  serverInformationURL: '/api/',
  loginURL: '/auth/login/',
  signupURL: '/auth/signup/',
  initNetworkURL: '/api/v1/users/',
  sendCloudURL: '/api/v1/journal/',
  submitAssignment: '/api/v1/assignments/deliveries/submit/',
  statsURL: '/api/v1/stats/',
}

const defaultServerKey = 'vorla_default_server'

export function getServer(): string {
  if (getClientType() === constant.appType) return 'http://localhost'
  const path = location.pathname.replace('/v2', '')
  return location.origin + path.slice(0, path.lastIndexOf('/'))
}

export const getServerUrl = (): string => getServer().replace(/\/$/, '')

export const getDefaultServerUrl = (): string =>
  localStorage.getItem(defaultServerKey) || constant.defaultServerUrl

export function setDefaultServerUrl(serverurl?: string): void {
  if (serverurl) localStorage.setItem(defaultServerKey, serverurl)
}

export const getToken = (): Token | undefined => storedUser()?.token

/** The address carries the token: prefer `getActivities`. */
export function getActivitiesUrl(): string {
  const token = getToken()
  if (token) {
    const query = new URLSearchParams({ x_key: token.x_key, access_token: token.access_token })
    return `${getServerUrl()}${paths.dynamicInitActivitiesURL}?${query}`
  }
  expireSession()
  return ''
}

export async function getServerInformation(serverurl?: string): Promise<ServerInformation> {
  const url = (serverurl || getServerUrl()).replace(/\/$/, '')
  const question = { expires: false, token: false, longest: 10_000 }
  return { ...(await send<object>('GET', url + paths.serverInformationURL, question)), url }
}

export const getActivities = (optserver?: string): Promise<Activity[]> =>
  send('GET', address(optserver, paths.dynamicInitActivitiesURL), { urgent: true })

export const getUser = (userId?: string, optserver?: string): Promise<ServerUser> =>
  send('GET', userAddress(userId, optserver), { urgent: true, longest: 10_000 })

/** Creates an account; with `beforeSignup` it only asks whether the name is free. */
export const postUser = (user: object, optserver?: string): Promise<unknown> =>
  send('POST', address(optserver, paths.signupURL), { body: { user }, token: false })

export function loginUser(
  user: { name: string; password: string; role?: string[] },
  optserver?: string,
): Promise<Login> {
  user.role = ['student', 'teacher']
  return send('POST', address(optserver, paths.loginURL), { body: { user }, token: false })
}

export const putUser = (
  userId: string | undefined,
  settings: UserChanges,
  optserver?: string,
): Promise<unknown> =>
  send('PUT', userAddress(userId, optserver), {
    body: { user: settings },
    // Whoever gives up early on a name or password may believe that the old one still holds.
    ...(settings.name || settings.password ? {} : { urgent: true, longest: 10_000 }),
  })

export const deleteUser = (userId?: string, optserver?: string): Promise<unknown> =>
  send('DELETE', userAddress(userId, optserver))

export function getJournal(
  journalId: string,
  request: JournalRequest,
  optserver?: string,
): Promise<JournalPage> {
  const { typeactivity, limit, stime, favorite, assignment, offset, title, sort = '-timestamp' } = request
  const query = { aid: typeactivity, stime, favorite, assignment, offset, title, sort }
  return send('GET', journalAddress(journalId, optserver), { query: { limit, ...query }, urgent: true })
}

export const getJournalEntry = (
  journalId: string,
  objectId: string,
  optserver?: string,
): Promise<JournalPage> =>
  send('GET', journalAddress(journalId, optserver), { query: { oid: objectId, fields: 'text,metadata' } })

export const postJournalEntry = (
  journalId: string,
  entry: RemoteEntry,
  optserver?: string,
): Promise<unknown> =>
  send('POST', journalAddress(journalId, optserver), { body: { journal: signed(entry) } })

/** With `known`, the time of its last change that we know of, the server keeps a newer state and refuses ours. */
export const putJournalEntry = (
  journalId: string,
  objectId: string,
  entry: RemoteEntry,
  optserver?: string,
  known?: number,
): Promise<unknown> =>
  send('PUT', journalAddress(journalId, optserver), {
    query: { oid: objectId, known },
    body: { journal: signed(entry) },
  })

export const deleteJournalEntry = (
  journalId: string,
  objectId: string,
  optserver?: string,
): Promise<unknown> =>
  send('DELETE', journalAddress(journalId, optserver), { query: { oid: objectId, type: 'partial' } })

/** Goes out even when the page is left at the same moment. */
export const postStats = (stats: object[], optserver?: string): Promise<unknown> =>
  send('POST', address(optserver, paths.statsURL), { body: { stats }, expires: false, keepalive: true })

export const postAssignment = (
  assignmentId: string,
  objectId: string,
  optserver?: string,
): Promise<unknown> =>
  send('PUT', address(optserver, paths.submitAssignment) + encodeURIComponent(assignmentId), {
    query: { oid: objectId },
    expires: false,
  })

const address = (optserver: string | undefined, path: string) => (optserver || getServerUrl()) + path

const userAddress = (userId = getToken()?.x_key ?? '', optserver?: string) =>
  address(optserver, paths.initNetworkURL) + encodeURIComponent(userId)

const journalAddress = (journalId: string, optserver?: string) =>
  address(optserver, paths.sendCloudURL) + encodeURIComponent(journalId)

/** Packed, it is more than a server takes; and to write it as JSON kills the page, at home each time she comes. */
export const longestText = 130_000_000

function signed(entry: RemoteEntry): RemoteEntry {
  if (typeof entry.text === 'string' && entry.text.length > longestText) throw failure.refused
  entry.metadata.user_id = getToken()?.x_key
  return entry
}
