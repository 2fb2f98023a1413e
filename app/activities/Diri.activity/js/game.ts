import { dotsOf, repaint, type Dots, type Place } from 'vorla-web/dots/dots'

export interface Game {
  /** As many rows as columns, in two colours. */
  readonly dots: Dots
  /** All flips since the board had one colour, the last one at the end. */
  readonly flips: readonly Place[]
  readonly turns: number
  /** How many turns the line under the counter allows before it changes its colour. */
  readonly level: number
  readonly line: string
}

export const smallest = 4
const largest = 7
export const freshLine = '#00ff1b'

const firstFlips = 14
/** By the number of turns beyond three for each level. */
const lines: Record<number, string> = {
  5: freshLine,
  10: '#c7ff00',
  20: '#ff7e00',
  30: '#ff410b',
  40: '#f00',
}

/** A board that was flipped from one colour, so that the flips taken back solve it. */
export function newGame(size: number, level: number, chance: () => number): Game {
  const any = () => Math.floor(chance() * size)
  for (;;) {
    const flips = Array.from({ length: firstFlips }, (): Place => [any(), any()])
    const dots = flips.reduce(
      flip,
      dotsOf(size, size, () => 0),
    )
    if (!isSolved(dots)) return { dots, flips, turns: 1, level, line: freshLine }
  }
}

/** After a solved board comes a larger one. */
export const nextGame = ({ dots, level }: Game, chance: () => number): Game =>
  newGame(isSolved(dots) ? Math.min(dots.length + 1, largest) : dots.length, level, chance)

export const play = (game: Game, place: Place): Game =>
  turn({ ...game, flips: [...game.flips, place] }, place)

/** Takes the last flip back, which counts as a turn too. */
export function solve(game: Game): Game {
  const last = game.flips.at(-1)
  return last && !isSolved(game.dots) ? turn({ ...game, flips: game.flips.slice(0, -1) }, last) : game
}

export const isSolved = (dots: Dots): boolean => new Set(dots.flat()).size === 1

function turn(game: Game, place: Place): Game {
  const turns = game.turns + 1
  return {
    ...game,
    dots: flip(game.dots, place),
    turns,
    line: lines[turns - 3 * game.level] ?? game.line,
  }
}

/** A dot and its neighbours. */
function flip(dots: Dots, [column, row]: Place): Dots {
  const cross: Place[] = [
    [column, row],
    [column, row - 1],
    [column - 1, row],
    [column, row + 1],
    [column + 1, row],
  ]
  return repaint(dots, cross, (colour) => 1 - colour)
}
