import Fraction from 'fraction.js'

/** One deck of one rod from top to bottom: null where there is room, or how long ago a bead was moved. */
export type Places = readonly (number | null)[]

export interface Deck {
  /** What a bead counts on its rod. */
  readonly factor: number
  /** The beads that count: those above the gap, those below it, or both, those below as less than nothing. */
  readonly counts: 'above' | 'below' | 'signed'
  /** As many beads as it has room for, and two more, fit on a rod. */
  readonly room: number
  /** Each rod before the first push. */
  readonly atRest: readonly Places[]
}

/** What an abacus is built like. */
export interface Frame {
  /** What a rod counts in, from left to right. */
  readonly values: readonly Fraction[]
  /** One, or an upper and a lower one. */
  readonly decks: readonly Deck[]
  /** Beads show that they have just been moved. */
  readonly trail?: boolean
  /** The beads of a rod are so long that they fill it. */
  readonly filled?: boolean
  /** The colour of a bead that doesn't wear the child's; both counted from 0, from the left and from the top. */
  colour?(rod: number, bead: number): string | undefined
}

/** The age of a bead that has long been where it is. */
export const settled = 4

/** Rods, upper beads, lower beads, what an upper bead counts, base. */
export type Custom = readonly [number, number, number, number, number]
export const usualCustom: Custom = [15, 1, 4, 5, 10]

const black = '#000'
const rodColours = [
  ...['#FFFFFF', '#FC0D1B', '#88FD31', '#FC28FC', '#FFFD38'],
  ...['#1FCC23', '#000000', '#AA6717', '#23CCFC', '#FD8824'],
]

interface Kind {
  readonly id: string
  readonly title: string
  readonly picture: string
  build(custom: Custom): Frame
}

/** In the order of the palette. Journals hold a kind's place in this list. */
export const kinds: readonly Kind[] = [
  {
    id: 'decimal-button',
    title: 'Decimal',
    picture: 'decimal',
    build: () => ({ values: powers(10, 15), decks: [lower(15, 10)], trail: true }),
  },
  {
    id: 'soroban-button',
    title: 'Soroban',
    picture: 'soroban',
    build: () => twoDecks([15, 1, 4, 5, 10], 8),
  },
  {
    id: 'suanpan-button',
    title: 'Suanpan',
    picture: 'suanpan',
    build: () => twoDecks([15, 2, 5, 5, 10]),
  },
  {
    id: 'nepo-button',
    title: 'Nepohualtzintzin',
    picture: 'nepohualtzintzin',
    build: () => twoDecks([13, 3, 4, 5, 20]),
  },
  {
    id: 'hex-button',
    title: 'Hexadecimal',
    picture: 'hexadecimal',
    build: () => twoDecks([15, 1, 7, 8, 16]),
  },
  {
    id: 'binary-button',
    title: 'Binary',
    picture: 'binary',
    build: () => ({ values: powers(2, 15), decks: [lower(15, 1)], trail: true }),
  },
  { id: 'schety-button', title: 'Schety', picture: 'schety', build: schety },
  {
    id: 'fractions-button',
    title: 'Fractions',
    picture: 'fraction',
    build: () => fractions((beads) => resting(beads, 14 - beads), 'above'),
  },
  {
    id: 'caacupe-button',
    title: 'Caacupé',
    picture: 'caacupe',
    build: () => fractions(betweenGaps, 'signed'),
  },
  {
    id: 'rods-button',
    title: 'Rods',
    picture: 'cuisenaire',
    build: () => ({
      values: rodColours.map((_, rod) => new Fraction(1, rod + 1)),
      decks: [
        { factor: 1, counts: 'signed', room: 12, atRest: rodColours.map((_, rod) => betweenGaps(rod + 1)) },
      ],
      filled: true,
      colour: (rod) => rodColours[rod],
    }),
  },
  { id: 'custom-button', title: 'Custom', picture: 'custom', build: (custom) => twoDecks(custom) },
]

/** The rod `unit`, counted from 1, counts ones; those to its right count parts of one. */
function twoDecks([rods, top, bottom, factor, base]: Custom, unit = rods): Frame {
  const upper = Array.from({ length: rods }, () => resting(top, 2).toReversed())
  return {
    values: powers(base, rods, unit),
    decks: [{ factor, counts: 'below', room: top, atRest: upper }, lower(rods, bottom)],
    trail: true,
  }
}

function schety(): Frame {
  const beads = (rod: number) => (rod === 10 ? 4 : 10)
  const parts = [4, 10, 100, 1000, 10_000].map((part) => new Fraction(1, part))
  const values = [...powers(10, 10), ...parts]
  return {
    values,
    decks: [
      {
        factor: 1,
        counts: 'above',
        room: 10,
        atRest: values.map((_, rod) => resting(beads(rod), 12 - beads(rod))),
      },
    ],
    colour: (rod, bead) => (Math.abs(bead - (beads(rod) - 1) / 2) < 1 ? black : undefined),
  }
}

function fractions(rest: (beads: number) => Places, counts: Deck['counts']): Frame {
  const parts = [2, 3, 4, 5, 6, 8, 9, 10, 12]
  const whole = 6
  return {
    values: [...powers(10, whole), ...parts.map((part) => new Fraction(1, part))],
    decks: [{ factor: 1, counts, room: 12, atRest: [...Array<number>(whole).fill(10), ...parts].map(rest) }],
    colour: (rod) => (rod < whole ? undefined : black),
  }
}

const lower = (rods: number, beads: number): Deck => ({
  factor: 1,
  counts: 'above',
  room: beads,
  atRest: Array.from({ length: rods }, () => resting(beads, 2)),
})

const resting = (beads: number, room: number): Places => [
  ...Array<null>(room).fill(null),
  ...Array<number>(beads).fill(settled),
]

const betweenGaps = (beads: number): Places => [null, ...Array<number>(beads).fill(settled), null]

const powers = (base: number, rods: number, unit = rods): Fraction[] =>
  Array.from({ length: rods }, (_, rod) => {
    const power = BigInt(base) ** BigInt(Math.abs(unit - 1 - rod))
    return rod < unit ? new Fraction(power) : new Fraction(1n, power)
  })
