import { fields, isList, isText } from 'vorla-web/kit/checks'
import { centred, difficultyOf, figureOf, type Figure } from './figure'
import { readTans } from './pieces'

/** A figure to play. */
export interface Puzzle {
  readonly name: string
  readonly figure: Figure
}

export const longestName = 200
const mostPuzzles = 1000

/** What the other children get. */
export const toSentPuzzle = ({ name, figure }: Puzzle) => ({
  name,
  difficulty: difficultyOf(figure),
  tangram: { tans: figure.tans },
})

/** Puzzles from another child; null when one of them can't be laid: then all would have different ones. */
export function readPuzzles(value: unknown): Puzzle[] | null {
  if (!isList(value, mostPuzzles)) return null
  const puzzles = value.flatMap((puzzle) => {
    const { name, tangram } = fields(puzzle)
    return readPuzzle(name, fields(tangram).tans) ?? []
  })
  return puzzles.length === value.length && puzzles.length > 0 ? puzzles : null
}

/** Null when the pieces make no figure. */
export function readPuzzle(name: unknown, tans: unknown): Puzzle | null {
  const seven = readTans(tans)
  const figure = seven && figureOf(seven)
  return figure && isText(name, longestName) ? { name, figure: centred(figure) } : null
}
