import Fraction from 'fraction.js'
import { kinds, settled, type Custom, type Deck, type Frame, type Places } from './frame'

/** An abacus with its beads where the child has pushed them. */
export interface Abacus {
  /** Its place in the list of kinds. */
  readonly mode: number
  readonly custom: Custom
  readonly frame: Frame
  /** Of each deck, each rod. */
  readonly decks: readonly (readonly Places[])[]
  /** How far the marker is from the first rod, as a part of the frame's width; null where it starts. */
  readonly marker: number | null
}

export interface BeadPlace {
  deck: number
  rod: number
  place: number
}

export type Way = 'up' | 'down'

export function newAbacus(mode: number, custom: Custom): Abacus {
  const frame = kinds[mode]!.build(custom)
  return { mode, custom, frame, decks: frame.decks.map(({ atRest }) => atRest), marker: null }
}

/** Pushes a bead, and with it all that are in its way. The same abacus if it has no room there. */
export function push(abacus: Abacus, { deck, rod, place }: BeadPlace, way: Way): Abacus {
  const { frame, decks } = abacus
  const signed = frame.decks[deck]!.counts === 'signed'
  const before = decks[deck]![rod]!
  const after =
    way === 'up'
      ? pushedUp(before, place, signed)
      : pushedUp(before.toReversed(), before.length - 1 - place, signed)?.toReversed()
  if (!after) return abacus
  const moved = decks.map((rods, i) => (i === deck ? rods.with(rod, after) : rods))
  return { ...abacus, decks: frame.trail ? moved.map((rods) => rods.map(older)) : moved }
}

/** Where a bead goes that is only pressed: to where there is room, up if it may go both ways. */
export function press(abacus: Abacus, bead: BeadPlace): Abacus {
  const up = push(abacus, bead, 'up')
  return up === abacus ? push(abacus, bead, 'down') : up
}

/** The number on each rod, in beads. */
export const rodNumbers = ({ frame, decks }: Abacus): number[] =>
  frame.values.map((_, rod) =>
    frame.decks.reduce((sum, deck, i) => sum + deck.factor * counted(deck, decks[i]![rod]!), 0),
  )

/** The whole sum, such as "1 + 1/2 = 1 1/2"; empty for nothing. */
export function total(abacus: Abacus): string {
  const amounts = rodNumbers(abacus)
    .map((number, rod) => abacus.frame.values[rod]!.mul(number))
    .filter((amount) => !amount.equals(0))
  const sum = amounts.reduce((sum, amount) => sum.add(amount), new Fraction(0))
  if (amounts.length > 1 && sum.equals(0)) return ''
  return amounts.length > 1
    ? `${amounts.map(written).join(' + ')} = ${written(sum)}`
    : amounts.map(written).join('')
}

/** 1 for a bead that counts, −1 for one that takes away, 0 for one at rest. */
export function sign({ counts }: Deck, places: Places, place: number): number {
  if (place < places.indexOf(null)) return counts === 'below' ? 0 : 1
  if (place > places.lastIndexOf(null)) return { above: 0, below: 1, signed: -1 }[counts]
  return 0
}

const longestLabel = 4

/** What stands on a bead: what it counts, if that is short enough. */
export function beadLabel(value: Fraction, deck: Deck, places: Places, place: number): string {
  const counting = sign(deck, places, place)
  const text = counting === 0 ? '' : written(value.mul(deck.factor))
  return text.length > longestLabel ? '' : counting < 0 ? `-${text}` : text
}

const counted = (deck: Deck, places: Places): number =>
  places.reduce<number>((sum, bead, place) => sum + (bead === null ? 0 : sign(deck, places, place)), 0)

const written = (amount: Fraction): string => amount.toFraction(true)

const justMoved = -1

/** Where beads count with a sign, they pass one free place; else the whole gap, which is never divided. */
function pushedUp(places: Places, place: number, signed: boolean): Places | null {
  const last = places.lastIndexOf(null, place)
  if (last < 0) return null
  let first = last
  while (!signed && places[first - 1] === null) first--
  const moving = places.slice(last + 1, place + 1).map(() => justMoved)
  return [...places.slice(0, first), ...moving, ...places.slice(first, last + 1), ...places.slice(place + 1)]
}

/** The same list if nothing changes, so that only the rods are drawn anew that look different. */
function older(places: Places): Places {
  const aged = places.map((age) => (age === null ? null : Math.min(settled, Math.max(0, age + 1))))
  return aged.some((age, place) => age !== places[place]) ? aged : places
}
