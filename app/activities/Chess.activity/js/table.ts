import { ending, newGame, replayed, type Game } from './game'
import { otherSide, type Side } from './position'

/** Seconds for each player, by the items of the clock palette; the first one is no clock. */
export const clockTimes = [0, 30, 180, 600] as const

/** A board with two players, seen from the child's side. */
export interface Table {
  readonly game: Game
  /** The child's own side. */
  readonly color: Side
  /** The chosen item of `clockTimes`. */
  readonly clock: number
  /** Whose time has run out. */
  readonly late: Side | null
}

export type Result = 'won' | 'lost' | 'draw'

export const freshTable = (color: Side, clock: number): Table => ({ game: newGame, color, clock, late: null })

export function resultOf({ game, color, late }: Table): Result | null {
  const end = ending(game)
  if (end === 'draw') return 'draw'
  const loser = end === 'mate' ? game.position.side : late
  if (loser === null) return null
  return loser === color ? 'lost' : 'won'
}

/** Until her first move a child may change sides and clocks. */
export const isUntouched = ({ game, color }: Table): boolean => game.moves.length <= color

export const withOtherColor = ({ color, clock }: Table): Table => freshTable(otherSide(color), clock)

/** The child's last turn, before she moved; the same table when there is none, or when time has decided. */
export function takenBack(table: Table): Table {
  const { game, color, late } = table
  const last = game.moves.length - 1
  const turn = last - (Math.abs(last - color) % 2)
  return late !== null || turn < 0 ? table : { ...table, game: replayed(game.moves.slice(0, turn))! }
}
