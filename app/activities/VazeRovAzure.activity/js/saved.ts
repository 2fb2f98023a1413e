import { fields, isWhole } from 'vorla-web/kit/checks'
import { itemsAtStart, type TakeGame } from './takegame'

/** As journals have it. */
export interface SavedGame {
  /** Items of a new game. */
  size: number
  count: number
  level: number
  player: number
}

/** A game with items left goes on with the child's turn; one that is over shows its end again. */
export function fromSaved(saved: unknown): { game: TakeGame; level: number } | null {
  const { count, level, player } = fields(saved)
  if (!isWhole(count, 0, itemsAtStart)) return null
  return {
    game: { items: count, player: count === 0 && player === 1 ? 1 : 0 },
    level: isWhole(level, 1, 3) ? level : 1,
  }
}

export const toSaved = ({ items, player }: TakeGame, level: number): SavedGame => ({
  size: itemsAtStart,
  count: items,
  level,
  player,
})
