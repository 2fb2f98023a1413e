import { fields, isText, isWhole } from 'vorla-web/kit/checks'
import type { Game } from './game'
import { readGame } from './reading'

/** What the players tell each other. */
export type News =
  | { action: 'updateGame'; game: Game }
  /** Somebody's missed pair is face down again: whose turn it is now. */
  | { action: 'updateCurrentPlayer'; currentPlayer: string }
  | { action: 'cardClick'; position: number }

/** Null for what no player can have sent. */
export function readNews(value: unknown): News | null {
  const { action, game, currentPlayer, position } = fields(value)
  switch (action) {
    case 'updateGame': {
      const read = readGame(game)
      return read && { action, game: read }
    }
    case 'updateCurrentPlayer':
      return isText(currentPlayer, 200) ? { action, currentPlayer } : null
    case 'cardClick':
      return isWhole(position, 0, 35) ? { action, position } : null
    default:
      return null
  }
}
