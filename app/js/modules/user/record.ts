import { localStorage as store } from 'vorla-web/datastore'
import type { Pair } from 'vorla-web/colors'
import { constant, getClientType } from '../../platform'
import type { Activity } from '../activities'
import type { ServerInformation } from '../server'

/** The one user of this device. Activities read the record too; it never holds a password. */
export interface User {
  name: string
  /** Place of `colorvalue` in the colour table. */
  color: number
  colorvalue: Pair
  role: string
  language: string
  options: Options
  favorites: string[]
  activities: Activity[]
  /** Who the server takes us for: never write it to the console. */
  token?: Token
  connected?: boolean
  /** Of a user without a server, only an empty `url`. */
  server?: ServerInformation
  privateJournal?: string
  sharedJournal?: string
  networkId?: string
  /** The main screen's last view. */
  view?: number
  scrollValue?: number
  /** Her settings as her server knew them last. */
  onServer?: Settings
  /** She has logged off, but her work isn't put away yet. */
  isLeaving?: boolean
  [other: string]: unknown
}

/** What she sets for herself, and her server keeps. */
export type Settings = Partial<
  Pick<User, 'color' | 'colorvalue' | 'language' | 'options' | 'favorites' | 'scrollValue'>
>

export interface Options {
  stats?: boolean
  sync?: boolean
}

export interface Token {
  x_key: string
  access_token: string
}

const key = 'vorla_settings'

export function getUser(): User | null {
  const user = store.getValue<User>(key)
  return user && Object.keys(user).length > 0 ? user : null
}

/** Replaces whole members of the stored record; one given without a value goes. */
export function setUser(changes: Partial<User>): void {
  const { password: _, ...user } = { ...getUser(), ...changes }
  store.setValue(key, Object.fromEntries(Object.entries(user).filter(([, value]) => value != null)))
}

export const removeUser = (): void => store.removeValue(key)

/** Whether a server keeps this user's account: always so for children who come with a browser. */
export const isConnected = (): boolean => getClientType() === constant.webAppType || getServerURL() !== ''

export const getServerInformation = (): ServerInformation | undefined => getUser()?.server

export const getServerURL = (): string => getUser()?.server?.url ?? ''

export const getOption = <Name extends keyof Options>(name: Name): Options[Name] => getUser()?.options?.[name]

export const getPrivateJournal = (): string | undefined => getUser()?.privateJournal

export const getSharedJournal = (): string | undefined => getUser()?.sharedJournal
