import { readDots } from 'vorla-web/dots/dots'
import { fields, isWhole } from 'vorla-web/kit/checks'
import { colourSets, columns, kinds, rows, type Game } from './game'

/** The form in which the journal keeps a game. */
export const toSaved = ({ kind, dots, robot, solved, set }: Game) => ({
  mode: kinds.indexOf(kind),
  dots,
  robot,
  gameOver: solved,
  buddy: set === 'buddy',
})

/** Null for what is no game. */
export function fromSaved(saved: unknown): Game | null {
  const { mode, dots: stored, robot, gameOver, buddy } = fields(saved)
  const set = buddy === true ? 'buddy' : 'rainbow'
  const dots = readDots(stored, colourSets[set])
  if (!isWhole(mode, 0, kinds.length - 1) || dots?.length !== columns || dots[0]!.length !== rows) return null
  return { kind: kinds[mode]!, set, robot: robot === true, dots, solved: gameOver === true }
}
