import * as datastore from 'vorla-web/datastore'
import { loadJson } from 'vorla-web/kit/files'
import { notice } from 'vorla-web/notice'
import { constant, getClientType } from '../platform'
import { t } from './localization'
import { getActivities } from './server'
import { trace } from './stats'
import { getServerURL, getUser, isConnected, setUser } from './user/record'

/** An activity that the host can start. */
export interface Activity {
  /** Bundle id, such as "org.kestwold.ChartActivity". */
  id: string
  name: string
  version: string
  /** Where its page `index.html` lies, seen from the host page. */
  directory: string
  /** File name inside `directory`. */
  icon: string
  favorite: boolean
  /** Id of the instance: given at the first start. */
  activityId?: string
  /** "native" for an application of the phone's launcher. */
  type?: string
  isNative?: boolean
}

/** The launcher of a phone on which this platform is the home screen. */
interface Launcher {
  log: unknown
  runActivity(bundleId: string): void
  addApplicationToJournal(log: unknown, activity: Activity, store: typeof datastore): void
  isAppCacheReady(callback: (ready: boolean) => void): void
  initActivitiesPreferences(callback: () => void): void
}

const staticInitActivitiesURL = 'activities.json'

let list: Activity[] = []
/** What the server's last list held; null without one. */
let serverActivityIds: Set<string> | null = null

/** Stands for every activity that isn't known here. */
export const genericActivity = {
  directory: 'icons',
  icon: 'application-x-generic.svg',
} as Activity

/** Reads the list beside the page and, where there is one, the server's. */
export async function load(): Promise<Activity[]> {
  const own = fetchOwnList()
  // Asked at the same time: the home view waits for both.
  const remote = usesServer() ? fetchServerList() : Promise.reject(new Error('No server'))
  const [known, added] = await Promise.allSettled([own, remote])
  if (known.status === 'rejected' && added.status === 'rejected') {
    throw typeof added.reason === 'number' ? added.reason : known.reason
  }
  if (known.status === 'fulfilled') updateList(known.value)
  serverActivityIds = added.status === 'fulfilled' ? new Set(added.value.map(({ id }) => id)) : null
  if (added.status === 'fulfilled') updateList(added.value, known.status === 'rejected')
  // The pages of activities read there what the others are called and look like.
  if (getUser()) setUser({ activities: list })
  await prepareLauncher()
  return list
}

const usesServer = () => getClientType() === constant.webAppType || isConnected()

export const get = (): Activity[] => list

/** Those with this text, given in small letters, in their name. */
export const getByName = (name?: string): Activity[] =>
  name ? list.filter((activity) => activity.name.toLowerCase().includes(name)) : list

export const getById = (id?: string): Activity =>
  list.find((activity) => activity.id === id) ?? genericActivity

export const getFavorites = (): Activity[] => list.filter(({ favorite }) => favorite)

export const getFavoritesName = (): string[] => getFavorites().map(({ id }) => id)

export const isGeneric = ({ directory, icon }: Pick<Activity, 'directory' | 'icon'>): boolean =>
  directory === genericActivity.directory && icon === genericActivity.icon

/** Applications of the phone stay only where its launcher can start them. */
export function set(newlist: Activity[]): void {
  list = newlist.filter(({ isNative, type }) => launcher() || !(isNative || type === 'native'))
}

export function updateFavorites(favorites?: string[]): void {
  if (!favorites) return
  for (const activity of list) {
    if (favorites.includes(activity.id)) activity.favorite = true
    // The server can't have forgotten what it doesn't know.
    else if (!serverActivityIds || serverActivityIds.has(activity.id)) activity.favorite = false
  }
}

/** Takes over a list: new activities and new versions, and with `removeMissing` only what it names. */
export function updateList(newlist?: Activity[], removeMissing = true): void {
  if (!newlist) return
  if (!list.length) {
    list = newlist
    return
  }
  const known = new Map(list.map((activity) => [activity.id, activity]))
  for (const activity of newlist) {
    const ours = known.get(activity.id)
    if (!ours) {
      list.push(activity)
      known.set(activity.id, activity)
    } else if (ours.version !== activity.version) {
      const { name, version, directory, icon } = activity
      Object.assign(ours, { name, version, directory, icon })
    }
  }
  if (!removeMissing) return
  const named = new Set(newlist.map(({ id }) => id))
  list = list.filter(({ id, type }) => named.has(id) || type === 'native')
}

/** Leaves the host for the activity's page; `view` names the screen that it was started from. */
export function runActivity(
  activity: Activity,
  objectId?: string | null,
  name?: string | null,
  sharedId?: string | null,
  help = false,
  view = '',
): void {
  if (activity.type === 'native') {
    const phone = launcher()
    if (phone) {
      phone.runActivity(activity.id)
      phone.addApplicationToJournal(phone.log, activity, datastore)
      return
    }
    console.log('No tembrolinOS instance found')
  }
  activity.activityId ??= datastore.createUUID()
  const query = [
    ['aid', activity.activityId],
    ['a', activity.id],
    ...(objectId ? [['o', objectId]] : []),
    ['n', (objectId ? name : activity.name) ?? ''],
    ...(sharedId ? [['s', sharedId]] : []),
    ...(help ? [['h', '1']] : []),
  ].map(([key, value]) => `${key}=${encodeURIComponent(value!)}`)
  trace(view, objectId ? 'relaunch_activity' : 'launch_activity', activity.id, objectId)
  location.assign(`${activity.directory}/index.html?${query.join('&')}`)
}

const fetchOwnList = () => loadJson<Activity[]>(staticInitActivitiesURL)

async function fetchServerList(): Promise<Activity[]> {
  const answer: unknown = await getActivities(getServerURL())
  return Array.isArray(answer) ? answer.filter(isFromHere) : []
}

/** A server may name only pages and pictures that come with the platform. */
const isFromHere = (activity: Partial<Activity> | null): activity is Activity =>
  [activity?.id, activity?.name, activity?.version].every((text) => typeof text === 'string') &&
  [activity?.directory, activity?.icon].every(isPathBelow)

const isPathBelow = (path: unknown) =>
  typeof path === 'string' &&
  path !== '' &&
  !/^\s*\/|[:\\\p{Cc}?#]/u.test(path) &&
  !path.split('/').includes('..')

const launcher = () => window.tembrolinOS as Launcher | undefined

async function prepareLauncher(): Promise<void> {
  const phone = launcher()
  if (!phone) return
  phone.isAppCacheReady((ready) => {
    if (!ready) notice(t('Loading'), { ms: 5000 })
  })
  await new Promise<void>((resolve) => phone.initActivitiesPreferences(resolve))
}
