import { expect, it } from 'vitest'
import type { Library, Video } from './library'
import {
  categoriesOf,
  choose,
  collectionOf,
  everything,
  fromSaved,
  markFavorite,
  nothingYet,
  pagesOf,
  remove,
  rememberTime,
  toSaved,
  type Filter,
} from './watching'

const video = (id: string, title: string, category = ''): Video => ({ id, title, category, image: '' })
const videos = [video('1', 'The Lion', 'Animals'), video('2', 'Plain bread', 'Food'), video('3', 'Éclair')]

const library = (name: string): Library => ({
  name,
  title: name,
  image: 'http://films.example/picture',
  database: 'http://films.example/%language%',
  images: 'http://films.example/%id%.jpg',
  videos: 'http://films.example/%id%',
})
const [ours, theirs] = [library('ours'), library('theirs')]

it.each<[Partial<Filter>, string[]]>([
  [{}, ['1', '2', '3']],
  [{ text: 'LI' }, ['1']],
  [{ text: 'é' }, ['3']],
  [{ text: 'ai', category: 'Food' }, ['2']],
  [{ favorite: true }, ['2']],
  [{ favorite: true, category: 'Animals' }, []],
])('finds films by %o', (filter, found) => {
  const collection = collectionOf(videos, { ...everything, ...filter }, new Set(['2']))
  expect(collection.map(({ id }) => id)).toEqual(found)
})

it('names each category once, and counts pages', () => {
  const films = [...videos, video('4', 'Lion again', 'Animals')]
  expect(categoriesOf(films).map(({ category }) => category)).toEqual(['Animals', 'Food'])
  expect([pagesOf(0, 0), pagesOf(0, 4), pagesOf(0, 5), pagesOf(4, 5)]).toEqual([
    { current: 0, last: 0 },
    { current: 1, last: 1 },
    { current: 1, last: 2 },
    { current: 2, last: 2 },
  ])
})

it('starts another library without filters, and goes on in the same', () => {
  const filter = { ...everything, category: 'Food' }
  const watching = { ...nothingYet, libraries: [ours, theirs], library: ours, filter, currentindex: 4 }
  expect(choose(watching, structuredClone(ours))).toMatchObject({ filter, currentindex: 4 })
  expect(choose(watching, theirs)).toMatchObject({ library: theirs, filter: everything, currentindex: 0 })
})

it('removes no library that is on view, nor the last one', () => {
  const watching = { ...nothingYet, libraries: [ours, theirs, theirs], library: structuredClone(ours) }
  expect(remove(watching, ours)).toBe(watching)
  expect(remove(watching, theirs).libraries).toEqual([ours])
  const single = { ...nothingYet, libraries: [theirs] }
  expect(remove(single, theirs)).toBe(single)
})

it('keeps favourites and places of films with any id', () => {
  let watching = { ...nothingYet, libraries: [ours], library: ours }
  for (const id of ['1', '__proto__']) {
    watching = { ...markFavorite(rememberTime(watching, id, 90), id, true), library: ours, libraries: [ours] }
  }
  expect(fromSaved(JSON.parse(JSON.stringify(toSaved(watching))))).toEqual(watching)
  const forgotten = toSaved(markFavorite(rememberTime(watching, '1', 0), '1', false))
  expect([Object.keys(forgotten.favorites), Object.keys(forgotten.readtimes)]).toEqual([
    ['__proto__'],
    ['__proto__'],
  ])
})

it('makes the best of a damaged entry', () => {
  expect(fromSaved(null)).toBeNull()
  expect(fromSaved({ libraries: [ours, 7], library: { title: 'x' }, readtimes: { 1: 'x' } })).toEqual({
    ...nothingYet,
    libraries: [ours],
  })
})
