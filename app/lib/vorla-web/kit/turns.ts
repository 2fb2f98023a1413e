import type { Peer } from '../peer'
import type { Session } from './session'

/** In milliseconds: so long each leaves it to the one before her, whose tablet may be asleep. */
const patience = 2500
/** The same when somebody has begun: photos are on their way for a while. */
const patienceForPhotos = 30_000

/** Network ids in the order in which they speak for all: the teacher, then who has been there longest. */
export const byTurn = ({ present, owner }: Pick<Session, 'present' | 'owner'>): string[] =>
  present.toSorted((one, other) => Number(other === owner) - Number(one === owner))

/**
 * A teacher has closed her page and comes back to her class, or a child comes late: one of those who are there
 * tells her what all have, and the others keep silent when they hear it.
 */
export function takeTurns(tell: () => void) {
  let turn: ReturnType<typeof setTimeout> | undefined
  let before = 0
  /** Network id of who has begun. */
  let teller: string | null = null

  function wait() {
    clearTimeout(turn)
    const take = () => {
      keepSilent()
      tell()
    }
    turn = setTimeout(take, before * (teller ? patienceForPhotos : patience))
  }

  function keepSilent() {
    clearTimeout(turn)
    turn = undefined
    teller = null
  }

  function leaveItTo(id: string | null) {
    teller = id
    if (turn !== undefined) wait()
  }

  return {
    answer(newcomer: Peer, session: Pick<Session, 'present' | 'owner' | 'me'>, hasSomething = true) {
      const others = byTurn(session).filter((id) => id !== newcomer.networkId)
      const place = others.indexOf(session.me!.networkId)
      // Who has nothing to tell waits for those who may wake up.
      before = hasSomething ? place : place + Math.min(others.length, 4)
      wait()
    },
    /** Another one has begun to tell her. */
    leaveItTo: ({ networkId }: Peer) => leaveItTo(networkId),
    /** Perhaps in the middle of that. */
    left: ({ networkId }: Peer) => networkId === teller && leaveItTo(null),
    /** Another one has told her. */
    keepSilent,
  }
}
