import { randomUUID } from 'node:crypto'
import { isFields, isId, isName, isPair, type Pair } from './incoming'

export interface Peer {
  name: string
  networkId: string
  colorvalue: Pair
}

/** One connected page. A child who has two pages open is there twice, but is listed once. */
export interface Visitor {
  readonly peer: Peer
  readonly send: (frame: Buffer) => void
}

interface SharedActivity {
  id: string
  activityId: string
  colorvalue: Pair
  owner: string
  members: Visitor[] // by arrival; all pages of a child stand where she came last
  /** How many have come so far. */
  arrivals: number
}

const types = { users: 1, create: 2, activities: 3, join: 4, leave: 5, change: 7, message: 8, members: 9 }

/** A page shares one activity. Whatever opens many must not flood everybody's list. */
const mostShared = 20

const frame = (type: number, data: unknown) => Buffer.from(JSON.stringify({ type, data }))

/** The first frame of a page says who is there. */
export function peerFrom(value: unknown): Peer | null {
  if (!isFields(value) || !isId(value.networkId)) return null
  return {
    name: isName(value.name) ? value.name : '',
    networkId: value.networkId,
    colorvalue: isPair(value.colorvalue) ? value.colorvalue : { stroke: '#010101', fill: '#FFFFFF' },
  }
}

const peopleOf = (visitors: Iterable<Visitor>): Peer[] => [
  ...new Map([...visitors].map(({ peer }) => [peer.networkId, peer])).values(),
]

/** Who is connected, which activities they share, and the messages between the members. */
export function openNeighbourhood() {
  const visitors = new Set<Visitor>()
  const shared = new Map<string, SharedActivity>()
  // Every child's page asks for both lists once a second: each is written once for all of them.
  let users: Buffer | null = null
  let activities: Buffer | null = null

  const record = ({ id, activityId, colorvalue, owner, members }: SharedActivity) => ({
    id,
    activityId,
    colorvalue,
    owner,
    users: peopleOf(members).map(({ networkId }) => networkId),
  })

  function tell(members: Visitor[], type: number, data: unknown) {
    const text = frame(type, data)
    for (const member of members) member.send(text)
  }

  const has = ({ members }: SharedActivity, { peer }: Visitor) =>
    members.some((member) => member.peer.networkId === peer.networkId)

  function join(activity: SharedActivity, visitor: Visitor) {
    const isNew = !activity.members.includes(visitor)
    if (isNew) {
      // Back before the broken connection was noticed: the others see her leave and come, and greet her again.
      if (has(activity, visitor)) tell(activity.members, types.change, { move: -1, user: visitor.peer })
      // She has nothing yet: all her pages go last, so that the others keep their order when one of them is closed.
      const isHers = ({ peer }: Visitor) => Number(peer.networkId === visitor.peer.networkId)
      activity.members = [...activity.members.toSorted((a, b) => isHers(a) - isHers(b)), visitor]
      activity.arrivals++
      activities = null
    }
    const { arrivals } = activity
    visitor.send(frame(types.join, { ...record(activity), arrivals }))
    if (isNew) tell(activity.members, types.change, { move: 1, user: visitor.peer, arrivals })
  }

  function leave(activity: SharedActivity, visitor: Visitor) {
    if (!activity.members.includes(visitor)) return
    activity.members = activity.members.filter((member) => member !== visitor)
    activities = null
    if (activity.members.length === 0) shared.delete(activity.id)
    else if (!has(activity, visitor)) tell(activity.members, types.change, { move: -1, user: visitor.peer })
  }

  const sharedBy = (visitor: Visitor) =>
    [...shared.values()].filter(({ members }) => members.includes(visitor))

  function create(activityId: string, visitor: Visitor) {
    if (sharedBy(visitor).length >= mostShared) return
    const { networkId, colorvalue } = visitor.peer
    const activity = {
      id: randomUUID(),
      activityId,
      colorvalue,
      owner: networkId,
      members: [visitor],
      arrivals: 0,
    }
    shared.set(activity.id, activity)
    activities = null
    visitor.send(frame(types.change, { move: 1, user: visitor.peer }))
    visitor.send(frame(types.create, activity.id))
  }

  return {
    arrive(visitor: Visitor) {
      visitors.add(visitor)
      users = null
    },

    depart(visitor: Visitor) {
      for (const activity of sharedBy(visitor)) leave(activity, visitor)
      visitors.delete(visitor)
      users = null
    },

    isSharing: (visitor: Visitor) => sharedBy(visitor).length > 0,

    /** Answers one frame. Whatever isn't known is passed over. */
    receive(visitor: Visitor, value: unknown) {
      if (!isFields(value)) return
      const { type, group, activityId, data } = value
      if (type === types.users) return visitor.send((users ??= frame(type, peopleOf(visitors))))
      if (type === types.activities) {
        return visitor.send((activities ??= frame(type, [...shared.values()].map(record))))
      }
      if (type === types.create) return isId(activityId) ? create(activityId, visitor) : undefined

      const activity = typeof group === 'string' ? shared.get(group) : undefined
      if (!activity) return
      if (type === types.join) join(activity, visitor)
      if (type === types.leave) {
        leave(activity, visitor)
        visitor.send(frame(type, { id: activity.id }))
      }
      if (type === types.message && activity.members.includes(visitor)) tell(activity.members, type, data)
      if (type === types.members) visitor.send(frame(type, peopleOf(activity.members)))
    },
  }
}
