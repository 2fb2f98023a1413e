import { expect, it } from 'vitest'
import { historyOf, record, redo, undo } from './undo'

const after = (first: string, ...others: string[]) =>
  others.reduce((history, picture) => record(history, picture, { limit: 15 }), historyOf(first))

it('goes back and forth in order', () => {
  const back = undo(undo(after('white', 'house', 'house and sun')))
  expect(back).toEqual({ undo: ['white'], redo: ['house and sun', 'house'] })
  expect(undo(back)).toBe(back)
  expect(redo(redo(back))).toEqual(after('white', 'house', 'house and sun'))
})

it('forgets what was undone only when something new is made', () => {
  const back = undo(after('white', 'house'))
  expect(record(back, 'white', { limit: 15 })).toBe(back)
  expect(record(back, 'tree', { limit: 15 })).toEqual(after('white', 'tree'))
})

it('keeps as many states as it may', () => {
  const { undo } = after(...(Array.from({ length: 20 }, (_, index) => String(index)) as [string]))
  expect([undo.length, undo[0], undo.at(-1)]).toEqual([15, '5', '19'])
})
