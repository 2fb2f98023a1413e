import { expect, it } from 'vitest'
import { record, redo, undo, type History } from './history'

const same = (a: string, b: string) => a === b
const after = (...pictures: string[]) =>
  pictures.reduce<History<string>>((history, picture) => record(history, picture, same), {
    undo: [],
    redo: [],
  })

it('goes back and forth in order', () => {
  const back = undo(undo(after('white', 'house', 'house and sun')))
  expect(back).toEqual({ undo: ['white'], redo: ['house and sun', 'house'] })
  expect(undo(back)).toBe(back)
  expect(redo(redo(back))).toEqual(after('white', 'house', 'house and sun'))
})

it('forgets what was undone only when something new is drawn', () => {
  const back = undo(after('white', 'house'))
  expect(record(back, 'white', same)).toBe(back)
  expect(record(back, 'tree', same)).toEqual(after('white', 'tree'))
})

it('keeps fifteen pictures', () => {
  const { undo } = after(...Array.from({ length: 20 }, (_, index) => String(index)))
  expect([undo.length, undo[0], undo.at(-1)]).toEqual([15, '5', '19'])
})
