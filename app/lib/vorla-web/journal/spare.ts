import { localStorage } from './store'
import type { JournalText } from './types'

const prefix = 'vorla_unwritten_'
/** Larger texts would crowd out the journal's list. */
const largest = 500_000

/**
 * The database writes a little later, and forgets what it was given when its page closes meanwhile. So a
 * copy lies here until the text is safely there. Gives what takes this copy away, unless a newer one came.
 */
export function keepSpare(objectId: string, text: JournalText): () => void {
  const spare = { text, number: Math.random() }
  const isSmall = typeof text !== 'string' || text.length <= largest
  // Without room for this copy, an older one must not come back in its place.
  if (!isSmall || !localStorage.setValue(prefix + objectId, spare)) dropSpare(objectId)
  return () => {
    if (spareOf(objectId)?.number === spare.number) dropSpare(objectId)
  }
}

/** The text that a closed page could not write any more. */
export const spareOf = (objectId: string) =>
  localStorage.getValue<{ text: JournalText; number: number }>(prefix + objectId)

export const dropSpare = (objectId: string): void => localStorage.removeValue(prefix + objectId)
