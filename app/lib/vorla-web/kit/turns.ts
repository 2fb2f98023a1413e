import type { Peer } from '../peer'
import type { Session } from './session'

/** So long each leaves it to the one before her, whose tablet may be asleep. */
const patience = 2500

/** Network ids in the order in which they speak for all: the teacher, then who has been there longest. */
export const byTurn = ({ present, owner }: Pick<Session, 'present' | 'owner'>): string[] =>
  present.toSorted((one, other) => Number(other === owner) - Number(one === owner))

/**
 * A teacher has closed her page and comes back to her class, or a child comes late: one of those who are there
 * tells her what all have, and the others keep silent when they hear it.
 */
export function takeTurns(tell: () => void) {
  let turn: ReturnType<typeof setTimeout> | undefined
  const keepSilent = () => clearTimeout(turn)

  return {
    answer(newcomer: Peer, session: Pick<Session, 'present' | 'owner' | 'me'>, hasSomething = true) {
      keepSilent()
      const others = byTurn(session).filter((id) => id !== newcomer.networkId)
      const place = others.indexOf(session.me!.networkId)
      // Who has nothing to tell waits for those who may wake up.
      const before = hasSomething ? place : place + Math.min(others.length, 4)
      turn = setTimeout(tell, before * patience)
    },
    /** Another one has told her. */
    keepSilent,
  }
}
