import { fields, isPicture } from 'vorla-web/kit/checks'
import { cleanPair, type Peer } from 'vorla-web/peer'
import { longestText, type ChatMessage, type Remark } from './conversation'

/** What the page of another child tells. */
export type Received =
  | { action: 'init'; content: ChatMessage[] }
  | { action: 'add-message'; content: Remark }
  | { action: 'delete-message'; content: number }
  | { action: 'start-typing' | 'stop-typing' }

/** As it travels. */
export interface Sent {
  user: Peer
  action: string
  content: unknown
}

/** Of a longer conversation a newcomer gets the end. */
const longestConversation = 2000

/** Null for what no honest page sends: everybody speaks for herself only. */
export function readReceived({ user, action, content }: Sent): Received | null {
  switch (action) {
    case 'init': {
      const conversation = cleanConversation(content, longestText)?.slice(-longestConversation)
      return conversation ? { action, content: conversation } : null
    }
    case 'add-message': {
      const remark = cleanMessage(content, longestText)
      const hers = remark?.userId === user.networkId
      return hers && remark.type !== 'status' ? { action, content: remark } : null
    }
    case 'delete-message':
      return typeof content === 'number' ? { action, content } : null
    case 'start-typing':
    case 'stop-typing':
      return { action }
    default:
      return null
  }
}

/** The usable records of a list from the journal or from another page; null when it is none. */
export const cleanConversation = (list: unknown, longest = Infinity): ChatMessage[] | null =>
  Array.isArray(list) ? list.flatMap((message) => cleanMessage(message, longest) ?? []) : null

function cleanMessage(message: unknown, longest: number): ChatMessage | null {
  const { type, msg, userName, userId, fill, stroke, key } = fields(message)
  if (typeof userName !== 'string' || typeof userId !== 'string' || !Number.isSafeInteger(key)) return null
  const name = userName.slice(0, longest)
  const written = { userName: name, userId, ...cleanPair({ fill, stroke }), key: key as number }
  if (type === 'status') return msg === 1 || msg === -1 ? { type, msg, ...written } : null
  if (type === 'text' && typeof msg === 'string') return { type, msg: msg.slice(0, longest), ...written }
  return type === 'image' && isPicture(msg) ? { type, msg, ...written } : null
}
