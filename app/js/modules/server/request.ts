import { constant, getClientType } from '../../platform'
import { getUser } from '../user/record'

/** Requests fail with a number: the reason that the server gives, or one of the last two. */
export const failure = {
  wrongPassword: 1,
  sessionExpired: 3,
  noStatistics: 20,
  nameTaken: 22,
  refused: 400,
  changed: 409,
  noReply: 404,
  unreadable: 500,
}

export interface Request {
  query?: Record<string, unknown>
  /** Its one member travels as a JSON text inside the JSON body. */
  body?: Record<string, unknown>
  /** Whether the server must know who asks. */
  token?: boolean
  /** Whether an expired session ends the host's. */
  expires?: boolean
  /** The page may be left before the answer comes. */
  keepalive?: boolean
  /** A small question that something on the screen waits for. */
  urgent?: boolean
  /** Milliseconds after which nobody waits any longer: a mistyped address may stay silent for minutes. */
  longest?: number
}

let sessionExpired = () => {}

/** What happens when the server no longer knows our session; the request fails all the same. */
export const onSessionExpired = (handler: () => void): void => void (sessionExpired = handler)

export const expireSession = (): void => sessionExpired()

export async function send<Reply>(method: string, address: string, request: Request = {}): Promise<Reply> {
  const { query = {}, body, token = true, expires = true, keepalive, urgent, longest } = request
  const headers = new Headers()
  if (token) {
    const ours = getUser()?.token
    if (!ours) throw new Error('There is no session to ask the server with')
    headers.set('x-key', ours.x_key)
    headers.set('x-access-token', ours.access_token)
  }
  if (body) headers.set('Content-Type', 'application/json')
  const given = Object.entries(query).filter(([, value]) => value !== undefined && value !== null)
  const url = given.length
    ? `${address}?${new URLSearchParams(given.map(([key, value]) => [key, String(value)]))}`
    : address
  const wrapped = Object.entries(body ?? {}).map(([key, value]) => [key, JSON.stringify(value)])

  let response: Response
  let text: string
  try {
    const answer = fetch(url, {
      method,
      headers,
      keepalive,
      // A school's network may say that the server has moved for good: a browser would believe it for ever.
      cache: 'no-store',
      signal: longest ? AbortSignal.timeout(longest) : undefined,
      body: body && JSON.stringify(Object.fromEntries(wrapped)),
    })
    response = await (urgent ? soon(answer) : answer)
    text = await response.text()
  } catch {
    throw failure.noReply
  }
  if (!response.ok && !text) throw failure.noReply
  // Where a page comes in place of an answer, a hotel or a router stands between.
  const reply = readJson(text, response.ok ? failure.noReply : failure.unreadable)
  if (response.ok) return reply as Reply
  const code = (reply as { code?: number } | null)?.code
  if (code === failure.sessionExpired && expires) sessionExpired()
  throw code ?? failure.unreadable
}

function readJson(text: string, otherwise: number): unknown {
  try {
    return text ? JSON.parse(text) : null
  } catch {
    throw otherwise
  }
}

const awayKey = 'tembrolin_server_away'

const isServerAway = (): boolean => sessionStorage.getItem(awayKey) !== null

/**
 * A child at home, with the program but without the school's server, isn't kept waiting: an address
 * that nobody answers at takes minutes to fail. After the first time she waits hardly at all, while
 * the question stays open, so that a late answer still shows that the server is back.
 */
async function soon(answer: Promise<Response>): Promise<Response> {
  if (getClientType() === constant.webAppType) return answer
  return new Promise((resolve, reject) => {
    const giveUp = () => {
      clearTimeout(timer) // later it may be back
      sessionStorage.setItem(awayKey, '1')
      reject(failure.noReply)
    }
    const timer = setTimeout(giveUp, isServerAway() ? 250 : 2500)
    answer.then((response) => {
      clearTimeout(timer)
      sessionStorage.removeItem(awayKey)
      resolve(response)
    }, giveUp)
  })
}
