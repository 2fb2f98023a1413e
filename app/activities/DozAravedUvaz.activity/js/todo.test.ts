/*
 * Checks the functions of the to-do list, mostly through a short text made of id, title and tick.
 * None of them changes the list it is given, so the tests can share one.
 */
import { expect, test } from 'vitest'
import { add, exchange, fromSaved, remove, tick, type List } from './todo'

/**
 * All three ask for the id 5; the later ones move on to 6 and 7.
 */
const day: List = ['Feed the cat', ' Read ', '<b>Play</b>'].reduce<List>(
  (list, text) => add(list, text, 5),
  [],
)
const shown = (list: List) => list.map(({ id, title, completed }) => `${id} ${title}${completed ? ' ✓' : ''}`)

test('items are added without outer blanks, each with an id of its own', () => {
  expect(shown(day)).toEqual(['5 Feed the cat', '6 Read', '7 <b>Play</b>'])
  expect(add(day, '  ', 9)).toBe(day)
})

test('a done item changes places with an open one, and the ids stay', () => {
  const exchanged = exchange(tick(day, 7), 7, 5)
  // Title and tick travel together, while 5 and 7 keep their places.
  expect(shown(exchanged)).toEqual(['5 <b>Play</b> ✓', '6 Read', '7 Feed the cat'])
  expect(shown(tick(remove(exchanged, 6), 5))).toEqual(['5 <b>Play</b>', '7 Feed the cat'])
  expect(exchange(day, 6, 6)).toEqual(day)
  expect(exchange(day, 6, 99)).toBe(day)
})

test('it comes back from the journal as it was', () => {
  const list = tick(day, 6)
  expect(fromSaved(JSON.parse(JSON.stringify(list)))).toEqual(list)
  // The repeated id 1 becomes 2, and "completed: true" counts as open because only the number 1
  // means done.
  const twice = [{ id: 1, title: 'a', completed: true }, 'b', { id: 1, title: 'c', completed: 1 }]
  expect(shown(fromSaved(twice))).toEqual(['1 a', '2 c ✓'])
  expect(() => fromSaved({})).toThrow()
})
