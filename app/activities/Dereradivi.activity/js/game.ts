import { dotsOf, repaint, type Dots, type Place } from 'vorla-web/dots/dots'

/** A mirror stands between left and right, lies between top and bottom, or there are both. */
export const kinds = ['horizontal', 'vertical', 'bilateral'] as const
export type Kind = (typeof kinds)[number]

/** How many colours a dot goes through: the child's own two with white and black, or the rainbow's. */
export const colourSets = { buddy: 4, rainbow: 9 }
export type ColourSet = keyof typeof colourSets

export interface Game {
  readonly kind: Kind
  readonly set: ColourSet
  /** It presses the mirrored dots too. */
  readonly robot: boolean
  readonly dots: Dots
  readonly solved: boolean
}

export const columns = 10
export const rows = 6

export function newGame(wish: Pick<Game, 'kind' | 'set' | 'robot'>, chance: () => number): Game {
  const dots = dotsOf(columns, rows, () => Math.floor(chance() * colourSets[wish.set]))
  return { ...wish, dots, solved: false }
}

/** Gives a dot its next colour. */
export function press(game: Game, place: Place): Game {
  if (game.solved) return game
  const [column, row] = place
  const colour = (game.dots[column]![row]! + 1) % colourSets[game.set]
  const pressed = game.robot ? [place, ...mirrored(game.kind, place)] : [place]
  const dots = repaint(game.dots, pressed, () => colour)
  return { ...game, dots, solved: isSymmetric(game.kind, dots) }
}

const isSymmetric = (kind: Kind, dots: Dots): boolean =>
  dots.every((column, x) =>
    column.every((colour, y) => mirrored(kind, [x, y]).every(([atX, atY]) => dots[atX]![atY] === colour)),
  )

function mirrored(kind: Kind, [column, row]: Place): Place[] {
  const across = columns - 1 - column
  const beyond = rows - 1 - row
  const places: Record<Kind, Place[]> = {
    horizontal: [[across, row]],
    vertical: [[column, beyond]],
    bilateral: [
      [across, row],
      [column, beyond],
      [across, beyond],
    ],
  }
  return places[kind]
}
