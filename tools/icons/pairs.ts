import type { Pair } from '../../app/lib/vorla-web/colors'

/**
 * What the face of an activity wears until a child has used it: a pale inside and a strong outline of one
 * hue, once round the colour wheel. Paler than what children wear, so that their own work stands out.
 */
export const pairs = {
  red: { stroke: '#C51D28', fill: '#FFCDC8' },
  orange: { stroke: '#BE5904', fill: '#FFD6B5' },
  amber: { stroke: '#966900', fill: '#FFE49C' },
  lime: { stroke: '#667500', fill: '#E1F2A5' },
  green: { stroke: '#157E2C', fill: '#C0F0C2' },
  mint: { stroke: '#037E65', fill: '#B1F6DF' },
  sky: { stroke: '#007B98', fill: '#B6EBFE' },
  blue: { stroke: '#1862C5', fill: '#C3DBFF' },
  indigo: { stroke: '#5644CC', fill: '#CDD0FF' },
  violet: { stroke: '#833AC9', fill: '#E0CEFC' },
  magenta: { stroke: '#AF25A9', fill: '#F8CFF3' },
  pink: { stroke: '#CB2867', fill: '#FFCDDD' },
} satisfies Record<string, Pair>

export type PairName = keyof typeof pairs
