import { cleanPeer } from 'vorla-web/peer'
import { fields, isList, isPicture, isText, isWhole } from 'vorla-web/kit/checks'
import { builtIn, isFilled, isOurs, type Card, type CardSet, type Pair } from './cards'
import { newGame, sizes, type Game, type Player, type Size } from './game'

const most = { pairs: 500, cards: 36, text: 1000, players: 2 }

const isSound = (value: unknown): value is string =>
  typeof value === 'string' && /^data:audio\/[\w.+-]+;base64,[\w+/=]+$/.test(value)
const isOwnMedia = (value: unknown): value is string => typeof value === 'string' && isOurs(value)

/** A board from the journal or from another player; null when it is none. */
export function readGame(value: unknown): Game | null {
  const game = fields(value)
  const template = readCardSet(game['template'])
  if (!template) return null
  const size: Size = sizes.find((size) => size === game['size']) ?? 4
  const cards = isList(game['cards'], most.cards) ? game['cards'].map(readDealtCard) : [null]
  if (!cards.every((card) => card !== null)) return newGame(template, size)
  const players = isList(game['players'], most.players)
    ? game['players'].flatMap((one) => readPlayer(one) ?? [])
    : []
  const isPlaying = ({ networkId }: Player) => networkId === game['currentPlayer']
  return {
    template,
    multiplayer: players.length > 0,
    selectedCards: [],
    mode: game['mode'] === 'classic' ? 'classic' : 'splitted',
    cards,
    currentPlayer: (players.find(isPlaying) ?? players[0])?.networkId ?? '',
    players,
    size,
  }
}

/** Null when it is none; pairs that can't be shown are left out. */
export function readCardSet(value: unknown): CardSet | null {
  const { name, icon, cards, mode } = fields(value)
  if (!isText(name, 100) || !isList(cards, most.pairs)) return null
  return {
    name,
    icon: builtIn.find((set) => set.icon === icon)?.icon ?? 'virezivi-collection.svg',
    cards: cards.flatMap((pair) => {
      const read = readPair(pair)
      return read ? [read] : []
    }),
    mode: mode === 'classic' ? 'classic' : 'splitted',
  }
}

/** Her own ones, however many. */
export const readCardSets = (value: unknown): CardSet[] =>
  Array.isArray(value) ? value.flatMap((set) => readCardSet(set) ?? []) : []

function readPair(value: unknown): Pair | null {
  const [first, second] = isList(value, 2) ? value.map(readCard) : []
  return first && second ? [first, second] : null
}

function readCard(value: unknown): Card | null {
  const { text, image, sound } = fields(value)
  const card: Card = {
    ...(isText(text, most.text) && text !== '' && { text }),
    ...((isPicture(image) || isOwnMedia(image)) && { image }),
    ...((isSound(sound) || isOwnMedia(sound)) && { sound }),
  }
  return isFilled(card) ? card : null
}

function readDealtCard(value: unknown): Card | null {
  const { id, solved } = fields(value)
  const card = readCard(value)
  return card && isWhole(id, 0, most.cards / 2 - 1)
    ? { ...card, id, ...(solved === true && { solved }) }
    : null
}

function readPlayer(value: unknown): Player | null {
  const peer = cleanPeer(value)
  const { score } = fields(value)
  return peer && { ...peer, score: isWhole(score, 0, most.cards / 2) ? score : 0, online: true }
}
