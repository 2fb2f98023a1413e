import { expect, test } from 'vitest'
import { builtIn, letters, type Pair } from './cards'
import { useCollection } from './collection'
import { newGame } from './game'
import { readCardSets } from './reading'

test('a child’s own set stands beside ours, under one name, until it is empty', () => {
  const { sets, change } = useCollection()
  const names = () => sets.value.map(({ name }) => name)
  const dealt = newGame(letters, 4).template // in another order
  const first = change(dealt, { cards: [[{ text: 'a' }, { text: 'b' }]] }, 'Mine')
  const longer = change(first, { cards: [...first.cards, [{ text: 'c' }, { text: 'd' }]] }, 'Mine')
  expect(names()).toEqual(['Addition', 'Letters', 'Sounds', 'Mine'])
  expect(sets.value.at(-1)).toEqual(longer)

  const mixed = change(dealt, { mode: 'classic' }, 'Mine')
  expect(names().at(-1)).toBe('Mine 2')
  expect(change(mixed, { mode: 'splitted' }, 'Mine').name).toBe('Letters')
  change(longer, { cards: [] }, 'Mine')
  expect(sets.value).toEqual(builtIn)
})

test('a friend’s set is kept once', () => {
  const { sets, keep } = useCollection()
  const hers = { ...letters, cards: letters.cards.slice(3) }
  keep(hers)
  keep({ ...hers, cards: hers.cards.toReversed() })
  keep(letters)
  expect(sets.value.map(({ name }) => name)).toEqual(['Addition', 'Letters', 'Sounds', 'Letters 2'])
})

test('a hundred sets are enough from friends; what she makes is kept, and comes back', () => {
  const { own, keep, change } = useCollection()
  const set = (text: string) => ({ ...letters, cards: [[{ text }, { text }] satisfies Pair] })
  for (let number = 0; number < 110; number++) keep(set(`${number}`))
  expect(own.value).toHaveLength(100)
  change(letters, { cards: set('hers').cards }, 'Hers')
  expect(readCardSets(own.value)).toEqual(own.value)
  expect(own.value.at(-1)!.name).toBe('Hers')
})
