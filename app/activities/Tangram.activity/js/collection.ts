import { oneOf, type Chance } from 'vorla-web/kit/chance'
import { fields, isList, isText, isWhole } from 'vorla-web/kit/checks'
import { readTans, toStored, type StoredTan } from './pieces'
import { longestName, type Puzzle } from './puzzles'

export interface StoredFigure {
  /** The number of its category, "#", and a number of its own. */
  readonly id: string
  readonly name: string
  readonly targetTans: readonly StoredTan[]
}

export interface Category {
  readonly id: number
  readonly name: string
  readonly tangrams: readonly StoredFigure[]
}

/** All figures, as the teacher has changed them. */
export interface Collection {
  readonly dataSet: readonly Category[]
  /** The name of the category that is shown and played. */
  readonly current: string
  /** Places in it whose figures haven't come up yet. */
  readonly nextArr: readonly number[]
}

export const collectionOf = (dataSet: readonly Category[], current = firstCategory(dataSet)): Collection =>
  withAllToCome({ dataSet, current, nextArr: [] })

/** The animals, where there are some. */
export const firstCategory = (dataSet: readonly Category[]): string =>
  (dataSet.find(({ name }) => name === 'Animals') ?? dataSet[0]!).name

export const choose = ({ dataSet }: Collection, name: string): Collection => collectionOf(dataSet, name)

export const hasCategory = ({ dataSet }: Collection, name: string): boolean =>
  dataSet.some((category) => category.name === name)

/** A teacher may give two categories the same name: then they are shown as one. */
export const figuresIn = ({ dataSet, current }: Collection): StoredFigure[] =>
  dataSet.filter(({ name }) => name === current).flatMap(({ tangrams }) => tangrams)

/** The next figure by chance: none comes twice before all have come. */
export function draw(
  collection: Collection,
  chance: Chance,
): { figure: StoredFigure; rest: Collection } | null {
  const { nextArr } = collection.nextArr.length > 0 ? collection : withAllToCome(collection)
  const figure = figuresIn(collection)[oneOf(nextArr, chance)]
  return figure ? { figure, rest: withoutDrawn({ ...collection, nextArr }, figure.id) } : null
}

export function withoutDrawn(collection: Collection, id: string): Collection {
  const place = figuresIn(collection).findIndex((figure) => figure.id === id)
  return { ...collection, nextArr: collection.nextArr.filter((next) => next !== place) }
}

/** Puts a figure into a category, which is made if it has gone meanwhile. An id that is there keeps its place. */
export function storeFigure(
  collection: Collection,
  categoryName: string,
  { id, name, figure }: Puzzle & { id: string | null },
  now: number,
): { id: string; collection: Collection } {
  const { dataSet } = withCategory(collection, categoryName)
  const category = dataSet.find(({ name }) => name === categoryName)!
  const known = category.tangrams.some((stored) => stored.id === id)
  const stored = { id: known ? id! : freeId(category, now), name, targetTans: figure.tans.map(toStored) }
  const tangrams = known
    ? category.tangrams.map((other) => (other.id === id ? stored : other))
    : [...category.tangrams, stored]
  const changed = { ...collection, dataSet: replaced(dataSet, category, { ...category, tangrams }) }
  const place = figuresIn(changed).findIndex((figure) => figure.id === stored.id)
  const nextArr = known || place < 0 ? collection.nextArr : [...collection.nextArr, place]
  return { id: stored.id, collection: { ...changed, nextArr } }
}

export function removeFigure(collection: Collection, id: string): Collection {
  const without = (category: Category) => ({
    ...category,
    tangrams: category.tangrams.filter((figure) => figure.id !== id),
  })
  return withAllToCome({ ...collection, dataSet: collection.dataSet.map(without) })
}

/** Nothing changes when there is one of this name. */
export function withCategory(collection: Collection, name: string): Collection {
  const { dataSet } = collection
  if (hasCategory(collection, name)) return collection
  // After a deletion, the next number may be taken.
  let id = dataSet.length + 1
  while (dataSet.some((category) => category.id === id)) id++
  return { ...collection, dataSet: [...dataSet, { id, name, tangrams: [] }] }
}

export function renameCategory({ dataSet }: Collection, from: string, to: string): Collection {
  const category = dataSet.find(({ name }) => name === from)
  return collectionOf(category ? replaced(dataSet, category, { ...category, name: to }) : dataSet, to)
}

/** The last category stays. */
export function removeCategory(collection: Collection, name: string): Collection {
  const category = collection.dataSet.find((category) => category.name === name)
  const rest = collection.dataSet.filter((other) => other !== category)
  return category && rest.length > 0 ? collectionOf(rest, rest[0]!.name) : collection
}

/** What a journal holds or somebody has made elsewhere, without what can't be played; null when nothing is left. */
export function readDataSet(value: unknown): Category[] | null {
  if (!isList(value, mostCategories)) return null
  const categories = value.flatMap((category): Category[] => {
    const { id, name, tangrams } = fields(category)
    if (!isWhole(id, 1, Number.MAX_SAFE_INTEGER) || !isText(name, longestName)) return []
    return isList(tangrams, mostFigures) ? [{ id, name, tangrams: tangrams.filter(isStoredFigure) }] : []
  })
  return categories.length > 0 ? categories : null
}

const mostCategories = 500
const mostFigures = 5000

function isStoredFigure(value: unknown): value is StoredFigure {
  const { id, name, targetTans } = fields(value)
  return isText(id, longestName) && isText(name, longestName) && readTans(targetTans) !== null
}

const withAllToCome = (collection: Collection): Collection => ({
  ...collection,
  nextArr: figuresIn(collection).map((_, place) => place),
})

const replaced = <Item>(list: readonly Item[], old: Item, item: Item) =>
  list.map((other) => (other === old ? item : other))

/** Two figures can be stored within one millisecond. */
function freeId({ id, tangrams }: Category, now: number): string {
  while (tangrams.some((figure) => figure.id === `${id}#${now}`)) now++
  return `${id}#${now}`
}
