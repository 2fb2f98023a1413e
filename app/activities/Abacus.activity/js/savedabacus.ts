import { fields, isList, isNumber, isWhole } from 'vorla-web/kit/checks'
import { newAbacus, type Abacus } from './abacus'
import { kinds, type Custom, type Places } from './frame'

export interface SavedAbacus {
  mode: number
  customarr: Custom
  /** Two lists of rods where there are two decks. */
  abacusinuse: readonly Places[] | readonly (readonly Places[])[]
  trix: number
}

const mostRods = 100
const mostBeads = 100

export const isCustom = (value: unknown): value is Custom =>
  isList(value, 5) &&
  [mostRods, mostBeads, mostBeads, Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER].every((most, i) =>
    isWhole(value[i], 1, most),
  )

export const toSaved = ({ mode, custom, decks }: Abacus, trix: number): SavedAbacus => ({
  mode,
  customarr: custom,
  abacusinuse: decks.length > 1 ? decks : decks[0]!,
  trix,
})

/** Throws when it is no abacus that could be built. */
export function fromSaved(saved: unknown): Abacus {
  const { mode, customarr, abacusinuse, trix } = fields(saved)
  if (!isWhole(mode, 0, kinds.length - 1) || !isCustom(customarr)) throw new Error('No such abacus')
  const fresh = newAbacus(mode, customarr)
  const decks = fresh.decks.length > 1 ? abacusinuse : [abacusinuse]
  if (!sameBuild(fresh.decks, decks)) throw new Error('The beads don’t fit the frame')
  return { ...fresh, decks, marker: isNumber(trix, -1, 1) ? trix : null }
}

/** As many rods, places and beads as the frame has. */
const sameBuild = (fresh: Abacus['decks'], decks: unknown): decks is Abacus['decks'] =>
  isList(decks, fresh.length) &&
  fresh.every((rods, deck) => {
    const stored = decks[deck]
    return isList(stored, rods.length) && rods.every((places, rod) => samePlaces(places, stored[rod]))
  })

const samePlaces = (fresh: Places, places: unknown): boolean =>
  isList(places, fresh.length) &&
  places.length === fresh.length &&
  places.every((age) => age === null || Number.isInteger(age)) &&
  places.filter((age) => age === null).length === fresh.filter((age) => age === null).length
