import { letterOf } from './position'

/** The address of a piece's picture: a white queen is "wQ". */
export const pictureOf = (piece: number): string =>
  `images/${piece & 1 ? 'b' : 'w'}${letterOf(piece).toUpperCase()}.svg`
