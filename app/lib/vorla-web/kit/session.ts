import { getPresenceObject, othersGone } from '../activity/activity'
import { environment } from '../env'
import type { PresencePalette } from '../graphics/presencepalette'
import type { Failure, Json } from '../journal/types'
import { notice } from '../notice'
import { cleanPeer, type Peer } from '../peer'
import type { PresenceClient, UserChange } from '../presence'
import { say } from '../texts'
import { packAside } from './packaside'
import { pack, unpackMessage } from './packing'

export interface Session<M = object> {
  readonly shared: boolean
  /** Of what is shared: who comes back to the others finds the same one. */
  readonly id: string | null
  /** Network ids of all who are there, this user too, by arrival. */
  readonly present: readonly string[]
  /** Network id of who has been there longest: she gives newcomers what there is. */
  readonly eldest: string | null
  /** Whether that is this user: at first the one who has opened the activity to the others. */
  readonly host: boolean
  /** Network id of the one who has opened the activity to the others, also while she is away. */
  readonly owner: string | null
  readonly me: Peer | null
  /** How many have come so far, as this page has heard. */
  readonly arrivals: number
  /** Sends `{user: me, ...fields}` to the others; nothing while the activity is private. */
  send(fields: Partial<M>): void
  /**
   * The same for what a newcomer goes on from. Who comes a moment later has missed something, and waits for her own.
   * What may hold photos is composed by a function: one is on its way at a time, and the next is for all who have come
   * meanwhile. One for each child of a class, sent to all of them, would hold up its network for minutes.
   */
  welcome(fields: Partial<M> | (() => Partial<M>)): void
  /**
   * The same for a page that has `compressed` and sends photos: they are packed beside the page, in their order. Ends
   * when the server has them for everybody, or the line is lost.
   */
  sendAside(fields: Partial<M>): Promise<void>
  members(callback: (users: Peer[]) => void): void
}

export interface SessionOptions<M> {
  bundleId: string
  palette: PresencePalette
  onShared?(host: boolean): void
  /** Nobody could be reached, as the child has read: she goes on alone. `isHers`: she came back to what she has shared. */
  onAlone?(isHers?: boolean): void
  /** Messages of the others; their content is still to be checked. What she does on another page isn't this one's own. */
  onMessage(message: M, isOwn: boolean): void
  onUser?(change: UserChange): void
  /** Also tells the page about its own user. */
  ownChanges?: boolean
  /** Also gives the page its own messages back, in the one order in which everybody gets them. */
  ownMessages?: boolean
  onClosed?(event: CloseEvent): void
  /** Messages travel packed, as those of component pages do. */
  compressed?: boolean
  /** Whoever opens the activity to the others comes back to those who still wait in what she had opened before. */
  comesBack?: boolean
}

/**
 * Shares a plain page with others: opens it to them from the palette, or joins the one it was started for. Its messages
 * have no `page` of their own: by that, the session tells two pages of one child apart.
 */
export function shareSession<M extends { user: Peer; page?: never }>(options: SessionOptions<M>): Session<M> {
  const { bundleId, palette, onShared, onAlone, onMessage, onUser, onClosed, compressed } = options
  let client: PresenceClient | null = null
  const hearsItself = !compressed || !!options.ownMessages
  /** Packed messages that will come back, and what waits for that: to unpack photos would take a second. */
  const own = new Map<unknown, () => void>()
  /** How many had come with this page, 0 for the first one, and how many have by now. */
  let arrival = 0
  let arrivals = 0
  let nextGreeting: (() => Partial<M>) | null = null
  let isGreeting = false
  /** How many had come when the last greeting left: all of them have it. */
  let greeted = 0

  function transmit(message: Json, cameBack = () => {}) {
    if (!session.shared) return cameBack()
    client!.sendMessage(session.id!, message)
    if (hearsItself) cameBack()
    else own.set(message, cameBack)
  }

  /** A child may have two pages open: each knows its own messages by its arrival. */
  const signed = (fields: object) => ({ user: session.me, page: arrival, ...fields })

  const tell = (fields: object) => {
    const message = signed(fields)
    transmit(compressed ? packed(message) : (message as Json))
  }

  function greet() {
    if (isGreeting || !nextGreeting || arrivals === greeted) return
    const greeting = { ...nextGreeting(), arrivals }
    nextGreeting = null
    isGreeting = session.shared && hearsItself
    greeted = arrivals
    tell(greeting)
  }

  const session: Session<M> = {
    get shared() {
      return !!client?.isConnected()
    },
    get id() {
      return client?.getSharedInfo()?.id ?? null
    },
    get present() {
      return (session.shared && client?.getSharedInfo()?.users) || []
    },
    get eldest() {
      return client?.eldest ?? null
    },
    get host() {
      return !!client?.isEldest()
    },
    get owner() {
      return client?.getSharedInfo()?.owner ?? null
    },
    get me() {
      return client?.getUserInfo() ?? null
    },
    get arrivals() {
      return arrivals
    },
    send: tell,
    welcome(fields) {
      if (typeof fields !== 'function') return tell({ ...fields, arrivals })
      nextGreeting = fields
      greet()
    },
    async sendAside(fields) {
      const message = await packAside(JSON.stringify(signed(fields)))
      await new Promise<void>((cameBack) => transmit(message, cameBack))
    },
    members(callback) {
      client?.listSharedActivityUsers(session.id!, callback)
    },
  }

  function begin(presence: PresenceClient, host: boolean) {
    client = presence
    arrival = arrivals = presence.getSharedInfo()?.arrivals ?? 0
    const isMe = (user: Peer) => user.networkId === session.me?.networkId
    isGreeting = false
    greeted = 0
    presence.onDataReceived((received) => {
      const cameBack = own.get(received)
      if (own.delete(received)) return cameBack!()
      const { arrivals: heard, page = 0, ...message } = (compressed ? unpacked(received) : received) ?? {}
      const user = cleanPeer(message.user)
      if (!user || heard < arrival) return
      const isOwn = isMe(user) && page === arrival
      if (options.ownMessages || !isMe(user)) onMessage({ ...message, user }, isOwn)
      if (!isOwn || heard === undefined) return
      isGreeting = false
      greet()
    })
    presence.onSharedActivityUserChanged((change) => {
      // A classroom's older server doesn't count them.
      arrivals = change.arrivals ?? arrivals + Number(change.move === 1 && !isMe(change.user))
      if (options.ownChanges || !isMe(change.user)) onUser?.(change)
    })
    presence.onConnectionClosed((event) => {
      own.forEach((cameBack) => cameBack())
      own.clear()
      onClosed?.(event)
    })
    onShared?.(host)
  }

  if (environment().sharedId) {
    palette.setShared(true)
    getPresenceObject((error, presence) => {
      if (presence.getSharedInfo()) return begin(presence, false)
      if (error) stayAlone(palette, error)
      onAlone?.(error === othersGone)
    })
  }
  palette.addEventListener('shared', () => {
    openToOthers(bundleId, palette, (presence) => begin(presence, true), onAlone, options.comesBack)
  })
  return session
}

/** Opens the activity to others; without a network the child goes on alone, and is told so. */
export function openToOthers(
  bundleId: string,
  palette: PresencePalette,
  onShared: (presence: PresenceClient) => void,
  onAlone?: () => void,
  comesBack = false,
): void {
  palette.popDown()
  getPresenceObject().joinNetwork((error, presence) => {
    if (error) {
      stayAlone(palette, error)
      return onAlone?.()
    }
    const create = () => presence.createSharedActivity(bundleId, () => onShared(presence))
    if (!comesBack) return create()
    presence.listSharedActivities((activities) => {
      const me = presence.getUserInfo()?.networkId
      const own = activities.find(({ activityId, owner }) => activityId === bundleId && owner === me)
      if (own) presence.joinSharedActivity(own.id, () => onShared(presence))
      else create()
    })
  })
}

export const packed = (message: object): string => pack(JSON.stringify(message))

/** Null for what isn't one of our messages. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export function unpacked(received: unknown): any {
  try {
    return JSON.parse(unpackMessage(received as string))
  } catch {
    return null
  }
}

function stayAlone(palette: PresencePalette, reason: Failure) {
  console.log('This activity can’t be shared:', reason)
  notice(say('notShared'))
  palette.setShared(false)
}
