import { readDots, type Place } from 'vorla-web/dots/dots'
import { fields, isColour, isList, isWhole } from 'vorla-web/kit/checks'
import { freshLine, type Game } from './game'

/** The form in which the journal keeps a game. */
export const toSaved = ({ dots, flips, turns, level, line }: Game) => ({
  stack: flips,
  startgridwidth: dots.length,
  startgridheight: dots.length,
  level,
  dots,
  turns,
  indcolour: `5px solid ${line}`,
})

const many = 1e6

/** Null for what is no game. The dots themselves tell how large the board is. */
export function fromSaved(saved: unknown): Game | null {
  const { stack, level, dots: stored, turns, indcolour } = fields(saved)
  const dots = readDots(stored, 2)
  if (!dots || dots.length !== dots[0]!.length || !isWhole(level, 1, many) || !isWhole(turns, 1, many))
    return null
  const isPlace = (place: unknown): place is Place =>
    isList(place, 2, (at) => isWhole(at, 0, dots.length - 1)) && place.length === 2
  if (!isList(stack, many, isPlace)) return null
  const line = String(indcolour).replace('5px solid ', '')
  return { dots, flips: stack, turns, level, line: isColour(line) ? line : freshLine }
}
