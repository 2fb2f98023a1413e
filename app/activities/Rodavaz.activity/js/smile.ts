import type { Place } from './board'

/** Appears when all blocks are gone: first the outline "o", then eyes and mouth. */
const face = [
  '  oooooo  ',
  ' o      o ',
  'o        o',
  'o  #  #  o',
  'o        o',
  'o #    # o',
  'o  ####  o',
  ' o      o ',
  '  oooooo  ',
]

export const smile = { columns: face[0]!.length, rows: face.length }

/** Places count from the bottom, as on the board. */
export const partsOf = (part: 'o' | '#'): Place[] =>
  face
    .toReversed()
    .flatMap((line, row) =>
      [...line].flatMap((each, column) => (each === part ? [[column, row] as const] : [])),
    )
