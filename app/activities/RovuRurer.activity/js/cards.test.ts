/*
 * Checks the card lists and the pure functions that draw, lay out and compare cards, without
 * showing anything. Where chance decides, a rule is tested on many draws; where one exact result
 * is wanted, a fixed source of chance or a prepared list of draws takes its place.
 */
import { expect, it } from 'vitest'
import { cards, feedStrategy, randomChain, randomFeedList, validChains } from './cards'
import { isInOrder, layOut, moved, nextChain, swapped } from './chain'
import { newParade, nextCard } from './parade'

const many = <T>(draw: () => T) => Array.from({ length: 300 }, draw)

it('has 48 cards, and uses no others', () => {
  expect(new Set(cards).size).toBe(48)
  const used = [...feedStrategy.flatMap(({ members }) => members), ...validChains.flat()]
  expect(used.filter((name) => !cards.includes(name))).toEqual([])
  expect(validChains).toHaveLength(26)
})

it('draws whole chains, or neighbours out of longer ones', () => {
  const pairs = many(() => randomChain(2).join(' '))
  // No chain consists of these two alone, so the pair proves that longer chains are cut.
  expect(pairs).toContain('snail grass')
  for (const pair of pairs) expect(validChains.some((chain) => chain.join(' ').includes(pair))).toBe(true)
  expect(randomChain(5)).toEqual(['fox', 'duck', 'frog', 'snail', 'grass'])
  // Close to 1, chance picks the last chain that has at least four cards.
  expect(randomChain(4, () => 0.999)).toEqual(['skunk', 'mice', 'snail', 'grass'])
})

it('never asks for the same chain twice in a row', () => {
  // The first two draws repeat the previous chain and must be thrown away; only the third may come
  // back.
  const draws = [['cow', 'grass'], ['cow', 'grass'], ['starfish', 'clam']] // prettier-ignore
  expect(nextChain(2, ['cow', 'grass'], () => draws.shift()!)).toEqual(['starfish', 'clam'])
})

it('draws different cards to sort, also when a group runs out', () => {
  for (const list of many(() => randomFeedList(2, 15))) {
    expect(new Set(list.map(({ cardname }) => cardname)).size).toBe(15)
    for (const { cardname, strategy } of list) {
      expect(strategy).toBeLessThan(2)
      expect(feedStrategy[strategy]!.members).toContain(cardname)
    }
  }
  // Chance 0 always asks for the herbivores: their 11 cards run out, and the other 4 of 15 come
  // from the carnivores.
  const herbivoresFirst = randomFeedList(2, 15, () => 0)
  expect(herbivoresFirst.filter(({ strategy }) => strategy === 0)).toHaveLength(11)
})

it('lays out a chain, and knows its order from left to right', () => {
  const laid = layOut(['frog', 'fox', 'duck'])
  // Three cards begin at 5 - 3 = 2 and lie 99 / 3 = 33 apart.
  expect(laid.map(({ x }) => x)).toEqual([2, 35, 68])
  expect(isInOrder(laid, ['fox', 'duck', 'frog'])).toBe(false)
  const after = moved(laid, 'frog', { x: 90, y: 40 })
  expect(isInOrder(after, ['fox', 'duck', 'frog'])).toBe(true)
  expect(isInOrder(swapped(after, 'fox', 'frog'), ['frog', 'duck', 'fox'])).toBe(true)
  expect(swapped(laid, 'fox', 'fox')).toEqual(laid)
})

it('shows twelve different cards, then others', () => {
  let parade = newParade()
  for (let turn = 0; turn < 12; turn++) parade = nextCard(parade)
  expect(new Set(parade.shown.map(({ cardname }) => cardname)).size).toBe(12)
  // The thirteenth call finds no card left in the stack and gives an empty parade.
  expect(nextCard(parade).shown).toEqual([])
})
