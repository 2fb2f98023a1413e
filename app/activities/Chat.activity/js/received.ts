import { cleanPair, cleanPeer, type Peer } from 'vorla-web/peer'
import type { ChatMessage, Remark } from './conversation'

/** What the page of another child tells. */
export type Received = { sender: Peer } & (
  | { action: 'init'; content: ChatMessage[] }
  | { action: 'add-message'; content: Remark }
  | { action: 'delete-message'; content: number }
  | { action: 'start-typing' | 'stop-typing' }
)

/** Null for what no honest page sends: everybody speaks for herself only. */
export function readReceived(message: Record<string, unknown>): Received | null {
  const { user, action, content } = message
  const sender = cleanPeer(user)
  if (!sender) return null
  switch (action) {
    case 'init': {
      const conversation = cleanConversation(content)
      return conversation && { sender, action, content: conversation }
    }
    case 'add-message': {
      const remark = cleanMessage(content)
      const hers = remark?.userId === sender.networkId
      return hers && remark.type !== 'status' ? { sender, action, content: remark } : null
    }
    case 'delete-message':
      return typeof content === 'number' ? { sender, action, content } : null
    case 'start-typing':
    case 'stop-typing':
      return { sender, action }
    default:
      return null
  }
}

/** The usable records of a list from the journal or from another page; null when it is none. */
export const cleanConversation = (list: unknown): ChatMessage[] | null =>
  Array.isArray(list) ? list.flatMap((message) => cleanMessage(message) ?? []) : null

function cleanMessage(message: unknown): ChatMessage | null {
  const { type, msg, userName, userId, fill, stroke, key } = (message ?? {}) as Record<string, unknown>
  if (typeof userName !== 'string' || typeof userId !== 'string' || !Number.isSafeInteger(key)) return null
  const written = { userName, userId, ...cleanPair({ fill, stroke }), key: key as number }
  if (type === 'status') return msg === 1 || msg === -1 ? { type, msg, ...written } : null
  if (typeof msg !== 'string') return null
  if (type === 'text' || (type === 'image' && msg.startsWith('data:image/'))) return { type, msg, ...written }
  return null
}
