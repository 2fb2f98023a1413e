import { describe, expect, it } from 'vitest'
import {
  choose,
  collectionOf,
  draw,
  figuresIn,
  removeCategory,
  removeFigure,
  renameCategory,
  storeFigure,
  withCategory,
  type Collection,
} from './collection'
import { shippedFigures } from './dataset'
import { readPuzzle } from './puzzles'

const { targetTans } = shippedFigures[0]!.tangrams[0]!
const { figure } = readPuzzle('swan', targetTans)!
const category = (id: number, name: string, figures: number) => ({
  id,
  name,
  tangrams: Array.from({ length: figures }, (_, index) => ({
    id: `${id}#${index + 1}`,
    name: `${index}`,
    targetTans,
  })),
})
const collection = collectionOf([category(1, 'Animals', 3), category(12, 'Boats', 2)])
const ids = (collection: Collection) => figuresIn(collection).map(({ id }) => id)

it('all figures come up once before any comes again', () => {
  let rest = collection
  const drawn = Array.from({ length: 6 }, () => {
    const next = draw(rest, Math.random)!
    rest = next.rest
    return next.figure.id
  })
  expect(drawn.slice(0, 3).sort()).toEqual(['1#1', '1#2', '1#3'])
  expect(drawn.slice(3).sort()).toEqual(['1#1', '1#2', '1#3'])
  expect(draw(choose(withCategory(collection, 'Empty'), 'Empty'), Math.random)).toBeNull()
})

describe('a teacher', () => {
  const mine = { id: null, name: 'My Cat', figure }

  it('stores a figure, which then comes up too, and changes it in its place', () => {
    const { id, collection: more } = storeFigure(collection, 'Animals', mine, 5)
    expect([id, ids(more), more.nextArr]).toEqual(['1#5', ['1#1', '1#2', '1#3', '1#5'], [0, 1, 2, 3]])
    const changed = storeFigure(more, 'Animals', { ...mine, id: '1#2', name: 'Other' }, 6).collection
    expect(figuresIn(changed).map(({ name }) => name)).toEqual(['0', 'Other', '2', 'My Cat'])
    expect(ids(storeFigure(more, 'Boats', mine, 5).collection)).toEqual(ids(more))
  })

  it('gets a number of its own for each category, also after a deletion', () => {
    const two = withCategory(withCategory(removeCategory(collection, 'Animals'), 'A'), 'B')
    expect(new Set(two.dataSet.map(({ id }) => id)).size).toBe(3)
    expect(withCategory(two, 'A')).toBe(two)
    const taken = withCategory(collectionOf([category(2, 'Boats', 1)]), 'New')
    expect(taken.dataSet.map(({ id }) => id)).toEqual([2, 3])
  })

  it('renames and deletes', () => {
    expect(ids(renameCategory(collection, 'Boats', 'Ships'))).toEqual(['12#1', '12#2'])
    expect(ids(removeFigure(collection, '1#2'))).toEqual(['1#1', '1#3'])
    const last = removeCategory(collection, 'Animals')
    expect(last.current).toBe('Boats')
    expect(removeCategory(last, 'Boats')).toBe(last)
  })
})
