/** From the place of each question to that of an answer. */
export type Lines = ReadonlyMap<number, number>

/** A box in one of the two columns: the questions stand in the first one. */
export interface Box {
  column: 0 | 1
  place: number
}

export const withoutLine = (lines: Lines, { column, place }: Box): Lines =>
  new Map([...lines].filter((ends) => ends[column] !== place))

/** Each box has only one line: the older ones go. Two boxes of one column don't belong together. */
export function connect(lines: Lines, one: Box, other: Box): Lines {
  if (one.column === other.column) return lines
  const [question, answer] = one.column === 0 ? [one, other] : [other, one]
  return new Map([...withoutLine(withoutLine(lines, one), other), [question.place, answer.place]])
}
