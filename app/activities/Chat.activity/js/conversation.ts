import type { Peer } from 'vorla-web/peer'

interface Written {
  userName: string
  userId: string
  fill: string
  stroke: string
  /** Milliseconds; no two records of one child share it. */
  key: number
}

/** The field takes no more, and of what others send the rest is left out. */
export const longestText = 5000

/** What a child has written or shown; a picture is a data address. */
export interface Remark extends Written {
  type: 'text' | 'image'
  msg: string
}

/** Somebody has come (1) or gone (−1). */
export interface Status extends Written {
  type: 'status'
  msg: 1 | -1
}

export type ChatMessage = Remark | Status
export type Conversation = readonly ChatMessage[]

/** The next record of a child, or about her. */
export function record<M extends Pick<ChatMessage, 'type' | 'msg'>>(
  content: M,
  { name, networkId, colorvalue: { fill, stroke } }: Peer,
  conversation: Conversation,
  now = Date.now(),
): M & Written {
  const last = conversation.findLast(({ userId }) => userId === networkId)
  const key = Math.max(now, (last?.key ?? 0) + 1)
  return { ...content, userName: name, userId: networkId, fill, stroke, key }
}

/** The name stands once above all that a child says in a row. */
export function shouldShowUsername(conversation: Conversation, index: number): boolean {
  const [before, message] = [conversation[index - 1], conversation[index]!]
  return [before?.type, message.type].includes('status') || before?.userId !== message.userId
}

export const without = (conversation: Conversation, author: string, removed: number): Conversation =>
  conversation.filter(({ userId, key }) => userId !== author || key !== removed)

/** What a newcomer is given up to her arrival, and after it what she has heard herself, as everybody has. */
export function caughtUp(given: Conversation, heard: Conversation, me: string): Conversation {
  const arrival = given.findLastIndex(({ type, userId }) => type === 'status' && userId === me)
  const before = arrival < 0 ? given : given.slice(0, arrival)
  // The host may have said something before he heard of her, which came to all others after her.
  const remarks = heard.filter(({ type }) => type !== 'status')
  return [...remarks.reduce((before, { userId, key }) => without(before, userId, key), before), ...heard]
}
