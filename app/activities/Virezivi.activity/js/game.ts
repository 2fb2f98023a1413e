import { shuffled, type Chance } from 'vorla-web/kit/chance'
import type { Peer } from 'vorla-web/peer'
import type { Card, CardSet, Mode } from './cards'

export interface Player extends Peer {
  /** Pairs found on this board. */
  score: number
  online: true
}

export interface Turned {
  cardPosition: number
  card: Card
}

/** The board as it is stored, and as players send it to each other. */
export interface Game {
  template: CardSet
  multiplayer: boolean
  /** The cards turned up in this try: two when they don't match. */
  selectedCards: Turned[]
  mode: Mode
  cards: Card[]
  /** Network id of whose turn it is; empty alone, and after a missed pair. */
  currentPlayer: string
  players: Player[]
  size: Size
}

export const sizes = [4, 5, 6] as const
export type Size = (typeof sizes)[number]

export const newGame = (template: CardSet, size: Size, random?: Chance): Game =>
  deal(
    {
      template,
      multiplayer: false,
      selectedCards: [],
      mode: template.mode,
      cards: [],
      currentPlayer: '',
      players: [],
      size,
    },
    random,
  )

/** Lays out new cards; all points are gone. */
export function deal(game: Game, random: Chance = Math.random): Game {
  const { template, size } = game
  const cards = shuffled(template.cards, random)
  const taken = cards
    .slice(0, Math.floor(size ** 2 / 2))
    .map((pair, id) => pair.map((card) => ({ ...card, id })))
  const half = (side: 0 | 1) => taken.map((pair) => pair[side]!)
  return {
    ...game,
    template: { ...template, cards },
    mode: template.mode,
    cards:
      template.mode === 'classic'
        ? shuffled(taken.flat(), random)
        : [...shuffled(half(0), random), ...shuffled(half(1), random)],
    selectedCards: [],
    players: game.players.map((player) => ({ ...player, score: 0 })),
  }
}

/** Turns a card up for a player; gives the same game when it may not be turned. */
export function turnUp(game: Game, position: number, player = ''): Game {
  const card = game.cards[position]
  const [first, second] = game.selectedCards
  if (!card || card.solved || second) return game
  const selectedCards = [...game.selectedCards, { cardPosition: position, card }]
  if (!first) return { ...game, selectedCards }
  if (first.cardPosition === position) return game
  if (game.mode === 'splitted' && isSecondHalf(game, first.cardPosition) === isSecondHalf(game, position))
    return game
  if (first.card.id !== card.id) return { ...game, selectedCards, currentPlayer: '' }
  return {
    ...game,
    selectedCards: [],
    cards: game.cards.map((each) => (each.id === card.id ? { ...each, solved: true } : each)),
    players: game.players.map((each) =>
      each.networkId === player ? { ...each, score: each.score + 1 } : each,
    ),
  }
}

export const isSecondHalf = ({ cards }: Game, position: number): boolean => position >= cards.length / 2

export const isMissed = ({ selectedCards }: Game): boolean => selectedCards.length === 2

/** Turns the cards of a try face down again. */
export const endTry = (game: Game): Game => ({ ...game, selectedCards: [] })

/** Whose turn it is after this player's; her own when she is alone. */
export const nextAfter = ({ players }: Game, player: string): string =>
  players.find(({ networkId }) => networkId !== player)?.networkId ?? player

/** The same board for other players, of whom `first` begins; all points are gone. */
export const playedBy = (game: Game, players: Peer[], first: string): Game => ({
  ...endTry(game),
  multiplayer: true,
  currentPlayer: first,
  players: players.map(({ networkId, name, colorvalue }) => ({
    networkId,
    name,
    colorvalue,
    score: 0,
    online: true,
  })),
})

/** The same board for one child. */
export const playedAlone = (game: Game): Game => ({
  ...endTry(game),
  multiplayer: false,
  currentPlayer: '',
  players: [],
})
