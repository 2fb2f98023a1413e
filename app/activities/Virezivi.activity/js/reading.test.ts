import { expect, test } from 'vitest'
import { builtIn, letters, type CardSet } from './cards'
import { newGame, playedAlone } from './game'
import { readCardSet, readGame } from './reading'

const sent = (value: unknown) => readGame(JSON.parse(JSON.stringify(value)))

test('every board comes back as it was sent', () => {
  for (const set of builtIn) {
    const game = newGame(set, 6)
    expect(playedAlone(sent(game)!)).toEqual(game)
  }
})

test('a friend’s card holds what it shows, or names what is ours', () => {
  const card = (fields: object) => {
    const cards = [[{ text: 'a', ...fields }, { text: 'b' }]]
    return readCardSet({ name: 'Hers', icon: '../../x.svg', mode: 'classic', cards })
  }
  const own = { image: 'data:image/png;base64,AAAA', sound: '#inline#guitar12_s' }
  expect(card(own)!.cards[0]![0]).toEqual({ text: 'a', ...own })
  expect(card(own)!.icon).toBe('virezivi-collection.svg')
  for (const image of ['https://example.org/a.png', 'data:text/html,a', '#inline#../secret', 'javascript:1'])
    expect(card({ image, sound: image })!.cards[0]![0]).toEqual({ text: 'a' })
})

test('a damaged deal is dealt again, and what is no game is none', () => {
  const game = newGame(letters, 4)
  expect(sent({ ...game, cards: [{ text: 'a' }] })!.cards).toHaveLength(16)
  expect(sent({ ...game, template: null as unknown as CardSet })).toBeNull()
})
