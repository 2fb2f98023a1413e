import type { Pair } from 'vorla-web/colors'
import { say } from 'vorla-web/texts'
import * as history from '../../modules/history'
import * as localization from '../../modules/localization'
import * as server from '../../modules/server'
import type { User } from '../../modules/user'
import * as user from '../../modules/user'

/** What a server asks of its new users. */
export interface ServerRules {
  minPasswordSize: number
  consentNeed: boolean
  /** Address of its privacy policy; empty when there is none that a browser may open. */
  consentPolicy: string
}

/** A teacher writes "192.168.1.5:8080" on the board. */
export function serverAddress(typed: string): string {
  const address = typed.trim().replace(/\/$/, '')
  return !address || /^https?:\/\//i.test(address) ? address : `http://${address}`
}

/** Fails when no server answers there. */
export async function rulesOf(url: string): Promise<ServerRules> {
  const { options } = await server.getServerInformation(url)
  if (!options) throw server.failure.unreadable
  const policy = options['policy-url'] ?? ''
  return {
    minPasswordSize: Math.max(1, Number(options['min-password-size']) || 0),
    consentNeed: !!options['consent-need'],
    consentPolicy: /^https?:\/\//.test(policy) ? policy : '',
  }
}

/** Logs in, and keeps the user among those whom the first screen greets. */
export async function logIn(url: string, name: string, password: string): Promise<User> {
  const record = await user.login(url, name, password)
  history.addUser({ name: record.name, color: record.color, server: { url } })
  return record
}

/** Creates the account on the server, then logs in. */
export async function joinAsNewUser(url: string, name: string, password: string, color: Pair): Promise<User> {
  await user.signup(url, name, password, color)
  return logIn(url, name, password)
}

/** The sentence for a child whose account or login was refused. */
export function refusal(error: unknown): string {
  const { t } = localization
  if (error === server.failure.nameTaken) return t('UserAlreadyExist')
  if (error === server.failure.noReply) return t('UnableToConnect')
  if (typeof error === 'number') return t('ServerError', { code: error })
  if (error instanceof Error && error.message.includes('Invalid username')) return t('InvalidName')
  console.error(error)
  if (error instanceof Error && error.message.includes('Nothing can be stored')) return say('notSaved')
  return t('TryAgain')
}
