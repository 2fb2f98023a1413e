import type { Pair } from './colors'
import { desktopMarker } from './desktop'

/**
 * The host's record of the user; only the host writes it, and YeffEditor her colours. It holds the access
 * token: never log it, nor send it to anybody but her own server.
 */
export interface UserRecord {
  name: string
  colorvalue: Pair
  language: string
  networkId?: string
  color?: number
  activities?: { id: string; name: string; directory: string; icon: string }[]
  options?: { stats?: boolean }
  server?: { url: string; presence: number }
  [key: string]: unknown
}

/** Who started the page, and with what. */
export interface Environment {
  /** Id of this running instance. */
  activityId: string | null
  activityName: string | null
  bundleId: string | null
  /** The journal entry to open; none for a new one. */
  objectId: string | null
  /** The shared activity to join. */
  sharedId: string | null
  /** "1" when the host asks for the guided tour. */
  help: string | null
  standAlone: string | null
  /** Absent when there is none, or an unreadable or empty one. */
  user?: UserRecord
  /** Address of the user's server, or "". */
  server: string
}

declare global {
  interface Window {
    vorla?: { environment: Environment }
    tembrolinOS?: unknown
  }
}

/** The environment at once; it needs no `setup`. */
export function environment(): Environment {
  const query = (key: string) => queryValue(location.search, key)
  const user = userRecord()
  return {
    activityId: query('aid'),
    activityName: query('n'),
    bundleId: query('a'),
    objectId: query('o') || null,
    sharedId: query('s') || null,
    help: query('h'),
    standAlone: query('sa'),
    ...(user && { user }),
    server: user?.server?.url ?? '',
  }
}

/** Calls back after the current event, in the order of the calls. */
export function getEnvironment(callback: (error: null, environment: Environment) => void): void {
  const current = environment()
  publish(current)
  setTimeout(() => callback(null, current))
}

export function getObjectId(callback: (objectId: string | null) => void): void {
  getEnvironment((_, { objectId }) => callback(objectId))
}

export const getURLScheme = (): string => location.protocol
export const getHost = (): string => location.hostname

/** Address of a file of the platform, as seen from the host page or from the page of an activity. */
export function appAddress(path: string): string {
  const page = location.href.split(/[?#]/)[0]!
  const activities = page.indexOf('/activities/')
  return (activities < 0 ? page.replace(/[^/]*$/, '') : page.slice(0, activities + 1)) + path
}

/** Whether the page runs in the window of the installed program; the address doesn't tell. */
export const inDesktopWindow = (): boolean => navigator.userAgent.includes(desktopMarker)

/** Whether the page is an ordinary web page in somebody's browser. */
export const isStandalone = (): boolean =>
  !['activity:', 'file:'].includes(getURLScheme()) && getHost() !== '0.0.0.0' && !inDesktopWindow()

export const isTembrolin = (): true => true
export const isTembrolinOS = (): boolean => 'tembrolinOS' in window

/** The value of a key in a query string; a "%" that begins no character stays as it is. */
export function queryValue(search: string, key: string): string | null {
  const part = search
    .replace(/^\?/, '')
    .split('&')
    .find((candidate) => candidate.startsWith(`${key}=`))
  if (part === undefined) return null
  const text = part.slice(key.length + 1).replaceAll('+', ' ')
  return text.replace(/(%[\dA-Fa-f]{2})+/g, (escapes) => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

/** The record as it was last read. A page asks for it dozens of times while it opens. */
let read: { text: string | null; user?: UserRecord } = { text: null }

function userRecord(): UserRecord | undefined {
  try {
    const text = localStorage.getItem('vorla_settings')
    if (text !== read.text) read = { text, user: recordIn(text) }
    return read.user
  } catch {
    return undefined // the browser lets the page keep nothing
  }
}

function recordIn(text: string | null): UserRecord | undefined {
  try {
    const user = JSON.parse(text ?? 'null')
    return user && typeof user === 'object' && Object.keys(user).length > 0 ? user : undefined
  } catch {
    return undefined
  }
}

function publish(current: Environment) {
  try {
    window.top!.vorla = { environment: current }
  } catch {
    window.vorla = { environment: current } // framed by a foreign page
  }
}
