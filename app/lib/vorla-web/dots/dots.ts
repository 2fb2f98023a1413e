import { isList, isWhole } from '../kit/checks'

/** `dots[column][row]` is a place in a list of colours. */
export type Dots = readonly (readonly number[])[]
export type Place = readonly [column: number, row: number]

export const dotsOf = (columns: number, rows: number, colour: () => number): Dots =>
  Array.from({ length: columns }, () => Array.from({ length: rows }, colour))

/** Changes the colours at these places; those beyond the edge don't count. */
export const repaint = (dots: Dots, places: readonly Place[], change: (colour: number) => number): Dots =>
  dots.map((column, x) =>
    column.map((colour, y) =>
      places.some(([atX, atY]) => atX === x && atY === y) ? change(colour) : colour,
    ),
  )

const longestSide = 20

/** Stored dots; null unless every column has as many as the first, in one of so many colours. */
export function readDots(value: unknown, colours: number): Dots | null {
  const isColumn = (column: unknown): column is number[] =>
    isList(column, longestSide, (colour) => isWhole(colour, 0, colours - 1))
  if (!isList(value, longestSide, isColumn) || !value[0]?.length) return null
  return value.every(({ length }) => length === value[0]!.length) ? value : null
}
