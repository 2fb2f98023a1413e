import type { Pair } from './colors'
import { environment, type UserRecord } from './env'
import type { Failure, Json } from './journal/types'
import { cleanPair, cleanPeer, type Peer } from './peer'

export type { Peer } from './peer'

/** An activity that a user has opened to others. */
export interface SharedInfo {
  id: string
  /** Bundle id of the activity. */
  activityId?: string
  colorvalue?: Pair
  /** Network id of the one who shared it. */
  owner?: string
  /** Network ids, oldest member first. The page's own one stays up to date. */
  users?: string[]
  /** How many had come when this page joined, with it. */
  arrivals?: number
}

export interface UserChange {
  user: Peer
  /** 1 for a user who came, −1 for one who left. */
  move: 1 | -1
  /** How many have come so far, with her. */
  arrivals?: number
}

type Answered<T> = ((answer: T) => void) | undefined

/** The kinds of frames that both sides exchange. */
const frame = {
  listUsers: 1,
  create: 2,
  listActivities: 3,
  join: 4,
  leave: 5,
  closed: 6,
  userChanged: 7,
  message: 8,
  listMembers: 9,
} as const
/** Before a slow tablet has opened the page, a class that writes together sends hundreds. */
const mostKept = 5000
/** In milliseconds: where a school's network swallows the question, a browser waits for minutes. */
const longestWait = 15_000

/**
 * The page's line to the classroom server. A question that is asked again before it was answered
 * reports to the later caller only; without a connection every call does nothing.
 */
export class PresenceClient {
  /** Keeps Vue from hiding it behind a proxy. */
  readonly __v_skip = true
  socket: WebSocket | null = null
  userInfo: Peer | null = null
  sharedInfo: SharedInfo | null = null
  /** The users of the shared activity, by arrival. */
  members: Peer[] = []

  // One callback for each kind of frame, as pages expect; the library itself uses the watchers.
  #callbacks = new Map<number, (data: never) => void>()
  #memberWatchers = new Set<(members: Peer[]) => void>()
  #joining: ((error: Failure | null, client: PresenceClient) => void)[] = []
  /** Changes and messages that came before the page listened, in their order; null once it has heard them. */
  #kept: [type: number, data: unknown][] | null = []
  /** Who asked for the members: answers come in the order of the questions. */
  #memberQuestions: ('page' | 'library')[] = []

  /** Calls back once, with `{code: -1}` without web sockets, `{code: -2}` without a server. */
  joinNetwork(callback: (error: Failure | null, client: PresenceClient) => void = () => {}): void {
    if (this.isConnected()) return queueMicrotask(() => callback(null, this))
    this.#joining.push(callback)
    if (this.isConnecting()) return
    if (typeof WebSocket === 'undefined') return this.#refuse(-1, 'WebSocket not supported')
    const { user } = environment()
    const address = user && serverAddress(user)
    if (!address) return this.#refuse(-2, 'No server available')
    try {
      this.#connect(new WebSocket(address), user)
    } catch {
      this.#refuse(-2, 'No server available')
    }
  }

  leaveNetwork(): void {
    const { socket } = this
    this.socket = null
    socket?.close()
  }

  isConnected(): boolean {
    return this.socket?.readyState === 1
  }

  /** The server hasn't answered yet. */
  isConnecting(): boolean {
    return this.socket?.readyState === 0
  }

  getUserInfo(): Peer | null {
    return this.userInfo
  }

  /** The activity that this page has shared or joined. */
  getSharedInfo(): SharedInfo | null {
    return this.sharedInfo
  }

  /** Network id of who has been there longest: she gives newcomers what there is. */
  get eldest(): string | null {
    return (this.isConnected() && this.sharedInfo?.users?.[0]) || null
  }

  isEldest(): boolean {
    return this.eldest !== null && this.eldest === this.userInfo?.networkId
  }

  listUsers(callback: (users: Peer[]) => void): void {
    this.#ask(frame.listUsers, {}, callback)
  }

  listSharedActivities(callback: (activities: SharedInfo[]) => void): void {
    this.#ask(frame.listActivities, {}, callback)
  }

  /** By arrival: who has left and come back is last. */
  listSharedActivityUsers(id: string, callback: (users: Peer[]) => void): void {
    if (this.#ask(frame.listMembers, { group: id }, callback)) this.#memberQuestions.push('page')
  }

  createSharedActivity(bundleId: string, callback?: (id: string) => void): void {
    this.#ask(frame.create, { activityId: bundleId }, callback)
  }

  joinSharedActivity(id: string, callback?: (info: SharedInfo) => void): void {
    this.#ask(frame.join, { group: id }, callback)
  }

  leaveSharedActivity(id: string, callback?: (answer: unknown) => void): void {
    this.#ask(frame.leave, { group: id }, callback)
  }

  /** Goes to every member, the sender too. */
  sendMessage(id: string, message: Json): void {
    this.#send({ type: frame.message, group: id, data: message })
  }

  // Messages have the form that each activity gives them.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  onDataReceived(callback: (message: any) => void): void {
    this.#listen(frame.message, callback)
  }

  onSharedActivityUserChanged(callback: (change: UserChange) => void): void {
    this.#listen(frame.userChanged, callback)
  }

  /** The event's code is 4999 when the server has ended the connection by itself. */
  onConnectionClosed(callback: (event: CloseEvent) => void): void {
    this.#callbacks.set(frame.closed, callback)
  }

  /** For the library's own lists: tells all members after each change, whatever the page listens to. */
  watchMembers(watcher: (members: Peer[]) => void): () => void {
    this.#memberWatchers.add(watcher)
    return () => this.#memberWatchers.delete(watcher)
  }

  #refuse(code: -1 | -2, text: string) {
    this.socket = null
    console.log(text)
    queueMicrotask(() => this.#joined({ code }))
  }

  #joined(error: Failure | null) {
    this.#joining.splice(0).forEach((callback) => callback(error, this))
  }

  #connect(socket: WebSocket, { name, networkId = '', colorvalue }: UserRecord) {
    this.socket = socket
    this.#memberQuestions = []
    setTimeout(() => socket.readyState === 0 && socket.close(), longestWait)
    socket.onopen = () => {
      if (this.socket !== socket) return socket.close()
      this.userInfo = { name, networkId, colorvalue }
      this.#send(this.userInfo)
      this.#joined(null)
    }
    socket.onmessage = ({ data }) => this.#receive(String(data))
    socket.onerror = (event) => {
      console.log(`WebSocket Error: ${event}`)
      if (this.socket !== socket) return
      this.#joined(event)
      this.socket = null
    }
    socket.onclose = (event) => {
      if (this.socket && this.socket !== socket) return // the page has joined again
      this.socket = null
      this.#joined(event)
      this.#setMembers([])
      this.#call(frame.closed, event)
    }
  }

  #send(content: object): boolean {
    if (!this.isConnected()) return false
    this.socket!.send(JSON.stringify(content))
    return true
  }

  #ask<T>(type: number, fields: object, callback: Answered<T>): boolean {
    if (!this.isConnected()) return false
    this.#callbacks.set(type, callback ?? (() => {}))
    return this.#send({ type, ...fields })
  }

  #call(type: number, data: unknown) {
    this.#callbacks.get(type)?.(data as never)
  }

  #listen<T>(type: number, callback: (data: T) => void) {
    const isFirst = !this.#callbacks.has(frame.userChanged) && !this.#callbacks.has(frame.message)
    this.#callbacks.set(type, callback)
    if (!isFirst) return
    // The page is still setting itself up: what has come so far reaches it after that.
    setTimeout(() => {
      const kept = this.#kept!
      this.#kept = null
      for (const [type, data] of kept) this.#call(type, data)
    })
  }

  /** Gives a change or message to the page, or keeps it until the page listens. */
  #deliver(type: number, data: unknown) {
    if (!this.#kept) this.#call(type, data)
    else if (this.#kept.length < mostKept) this.#kept.push([type, data])
  }

  #receive(text: string) {
    let content: { type?: unknown; data?: unknown } | null
    try {
      content = JSON.parse(text)
    } catch {
      return console.log(`Presence API error, this doesn't look like a valid JSON: ${text}`)
    }
    const data = content?.data
    switch (content?.type) {
      case 0:
      case frame.closed:
        return
      case frame.listUsers:
        return this.#call(frame.listUsers, peers(data))
      case frame.create: {
        const { networkId } = this.userInfo!
        this.sharedInfo = { id: String(data), users: [networkId], owner: networkId }
        this.#askForMembers()
        return this.#call(frame.create, this.sharedInfo.id)
      }
      case frame.listActivities:
        return this.#call(frame.listActivities, list(data).map(sharedActivity).filter(Boolean))
      case frame.join: {
        const joined = sharedActivity(data)
        if (!joined) return console.log('This shared activity doesn’t exist any more')
        this.sharedInfo = joined
        this.#askForMembers()
        return this.#call(frame.join, joined)
      }
      case frame.leave:
        return this.#call(frame.leave, data)
      case frame.userChanged:
        return this.#userChanged(data)
      case frame.message:
        return this.#deliver(frame.message, data)
      case frame.listMembers:
        if (this.#memberQuestions.shift() === 'library') return this.#setMembers(peers(data))
        return this.#call(frame.listMembers, peers(data))
      default:
        console.log('Presence API error, unknown callback type:', content?.type)
    }
  }

  #askForMembers() {
    if (this.#send({ type: frame.listMembers, group: this.sharedInfo!.id })) {
      this.#memberQuestions.push('library')
    }
  }

  #userChanged(data: unknown) {
    const { user: claimed, move, arrivals } = (data ?? {}) as Partial<Record<keyof UserChange, unknown>>
    const user = cleanPeer(claimed)
    if (!user) return
    const others = this.members.filter(({ networkId }) => networkId !== user.networkId)
    const known = others.length < this.members.length
    if (move !== 1) this.#setMembers(others)
    else if (!known) this.#setMembers([...others, user])
    if (this.sharedInfo) {
      const arrived = new Set(this.sharedInfo.users)
      if (move === 1) arrived.add(user.networkId)
      else arrived.delete(user.networkId)
      this.sharedInfo.users = [...arrived]
    }
    this.#deliver(frame.userChanged, { user, move: move === 1 ? 1 : -1, arrivals })
  }

  #setMembers(members: Peer[]) {
    this.members = members
    this.#memberWatchers.forEach((watcher) => watcher(members))
  }
}

/** Where the user's server waits for pages; null when she works without one. */
export function serverAddress({ server }: UserRecord): string | null {
  if (!server) {
    return location.hostname && `${location.protocol === 'https:' ? 'wss' : 'ws'}://${location.hostname}:8039`
  }
  const host = /^(?:[a-z]+:\/\/)?(\[[^\]]*\]|[^:/]*)/i.exec(server.url ?? '')?.[1]
  return host ? `${server.url.startsWith('https://') ? 'wss' : 'ws'}://${host}:${server.presence}` : null
}

const list = (data: unknown): unknown[] => (Array.isArray(data) ? data : [])
const peers = (data: unknown): Peer[] => list(data).flatMap((user) => cleanPeer(user) ?? [])

function sharedActivity(data: unknown): SharedInfo | null {
  const info = data as SharedInfo | null
  if (typeof info?.id !== 'string') return null
  const users = list(info.users).filter((user) => typeof user === 'string')
  return { ...info, colorvalue: cleanPair(info.colorvalue), users, owner: info.owner ?? users[0] }
}

/** The page's one client. */
const presence = new PresenceClient()
export default presence
