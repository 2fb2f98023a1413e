/** A piece of text, or the number of the blank that stands there. */
export type Piece = string | number

/** A blank is a number of one or two digits between hyphens. */
export const piecesOf = (line: string): Piece[] =>
  line
    .split(/(-\d*-)/)
    .filter((piece) => piece !== '')
    .map((piece) => Number(/^-(0?[1-9]|[1-9]\d)-$/.exec(piece)?.[1]) || piece)

const isBlank = (piece: Piece) => typeof piece === 'number'

/** The numbers of all blanks as they come; one that stands there twice comes twice. */
export const blanksOf = (clozeText: string): number[] => piecesOf(clozeText).filter(isBlank)

/** The number that the next blank gets. */
export function freeBlank(clozeText: string): number {
  const taken = blanksOf(clozeText)
  let free = 1
  while (taken.includes(free)) free++
  return free
}
