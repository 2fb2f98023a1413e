import { expect, test } from 'vitest'
import { builtIn, letters, type CardSet } from './cards'
import { deal, endTry, isMissed, newGame, playedBy, turnUp, type Game, type Size } from './game'

const [addition, , sounds] = builtIn as [CardSet, CardSet, CardSet]
const colorvalue = { stroke: '#000000', fill: '#ffffff' }
const [ada, bo] = ['ada', 'bo'].map((name) => ({ networkId: name, name, colorvalue })) as [Peer, Peer]
type Peer = Parameters<typeof playedBy>[1][number]

const find = (game: Game, id: number, other = false) => {
  const places = game.cards.flatMap((card, place) => (card.id === id ? [place] : []))
  return places[other ? 1 : 0]!
}

test.each<[CardSet, Size, number]>([
  [letters, 4, 16],
  [letters, 5, 24],
  [sounds, 6, 36],
  [addition, 6, 32],
  [{ ...letters, cards: [] }, 4, 0],
])('deals whole pairs', (set, size, count) => {
  const { cards } = newGame(set, size)
  expect(cards).toHaveLength(count)
  for (const { id } of cards) expect(cards.filter((card) => card.id === id)).toHaveLength(2)
})

test('the halves of a split set stay apart, and a try takes one card from each', () => {
  const game = newGame(letters, 4)
  expect(game.cards.map(({ text }) => text! < 'a')).toEqual(
    Array.from({ length: 16 }, (_, place) => place < 8),
  )
  const first = turnUp(game, 2)
  expect(turnUp(first, 5)).toBe(first)
  expect(turnUp(first, 2)).toBe(first)
  expect(turnUp(first, 9).selectedCards).toHaveLength(first.cards[9]!.id === first.cards[2]!.id ? 0 : 2)
})

test('a found pair counts and keeps the turn, a missed one ends it', () => {
  const board = playedBy(newGame(sounds, 4), [ada, bo], 'ada')
  const found = turnUp(turnUp(board, find(board, 3), 'ada'), find(board, 3, true), 'ada')
  expect(found.players.map(({ score }) => score)).toEqual([1, 0])
  expect(found.currentPlayer).toBe('ada')
  expect(turnUp(found, find(board, 3), 'ada')).toBe(found)

  const missed = turnUp(turnUp(found, find(board, 1), 'ada'), find(board, 2), 'ada')
  expect(isMissed(missed)).toBe(true)
  expect(missed.currentPlayer).toBe('')
  expect(turnUp(missed, find(board, 4), 'bo')).toBe(missed)
  expect(endTry(missed).cards.filter(({ solved }) => solved)).toHaveLength(2)
  expect(deal(missed)).toMatchObject({ selectedCards: [], players: [{ score: 0 }, { score: 0 }] })
})
