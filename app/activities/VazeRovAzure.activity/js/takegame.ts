/** 0 is the child, 1 the other side. */
export type Player = 0 | 1

/** A row of items: who takes the last one has lost. */
export interface TakeGame {
  readonly items: number
  /** Who is to take; at the end, who has taken the last item. */
  readonly player: Player
}

export const mostTaken = 3
export const itemsAtStart = 13

const otherPlayer = (player: Player): Player => (player === 0 ? 1 : 0)

/** The same game when that many can't be taken. */
export function take(game: TakeGame, count: number): TakeGame {
  if (!Number.isInteger(count) || count < 1 || count > Math.min(mostTaken, game.items)) return game
  const items = game.items - count
  return { items, player: items > 0 ? otherPlayer(game.player) : game.player }
}

export const reverse = ({ items, player }: TakeGame): TakeGame => ({ items, player: otherPlayer(player) })

/**
 * How many the computer takes. Who leaves 1, 5, 9 or 13 can win: an easy computer sees only the one, a medium
 * one also the five, a hard one all of them.
 */
export function think(items: number, level: number, chance: () => number): number {
  const surplus = (items + 3) % 4
  const inSight = [0, 4, 8, Infinity][level]!
  if (surplus > 0 && items <= inSight) return surplus
  return Math.floor(chance() * Math.min(mostTaken, items - 1)) + 1
}
