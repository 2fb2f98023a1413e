import { fields, isNumber, isRecord, isWhole } from 'vorla-web/kit/checks'
import { readLibraries, readLibrary, type Library, type Video } from './library'

/** Which films of a library a child wants to see. */
export interface Filter {
  category: string
  text: string
  favorite: boolean
}

/** What the journal keeps. */
export interface SavedWatching {
  filter: Filter
  libraries: Library[] | null
  library: Library | null
  favorites: Record<string, true>
  /** In seconds, where the child closed a film. */
  readtimes: Record<string, number>
  /** Which film is the first on the page. */
  currentindex: number
}

export interface Watching extends Omit<SavedWatching, 'favorites' | 'readtimes'> {
  favorites: ReadonlySet<string>
  readtimes: ReadonlyMap<string, number>
}

export const everything: Filter = { category: '', text: '', favorite: false }

export const nothingYet: Watching = {
  filter: everything,
  libraries: null,
  library: null,
  favorites: new Set(),
  readtimes: new Map(),
  currentindex: 0,
}

export const pageCount = 4

export function collectionOf(
  videos: readonly Video[],
  { category, text, favorite }: Filter,
  favorites: ReadonlySet<string>,
): Video[] {
  const wanted = text.toLowerCase()
  return videos.filter(
    (video) =>
      (!favorite || favorites.has(video.id)) &&
      (!category || video.category === category) &&
      video.title.toLowerCase().includes(wanted),
  )
}

/** The film that names each category first. */
export function categoriesOf(videos: readonly Video[]): Video[] {
  const seen = new Set([''])
  return videos.filter(({ category }) => !seen.has(category) && seen.add(category))
}

/** The first film on the last page. */
export const lastPageOf = (films: number) => Math.max(0, Math.ceil(films / pageCount) - 1) * pageCount

/** The page that shows this film, and how many there are. */
export const pagesOf = (index: number, films: number) => ({
  current: films ? 1 + Math.ceil(index / pageCount) : 0,
  last: Math.ceil(films / pageCount),
})

/** After a choice of another library its films stand there from the first one on, and all of them. */
export const choose = (watching: Watching, library: Library): Watching =>
  isSame(library, watching.library)
    ? { ...watching, library }
    : { ...watching, library, filter: everything, currentindex: 0 }

/** The library that is on view stays, and so does the last one. */
export const canRemove = ({ libraries, library }: Watching, unwanted: Library): boolean =>
  !!libraries && libraries.length > 1 && !isSame(unwanted, library)

export const remove = (watching: Watching, unwanted: Library): Watching =>
  canRemove(watching, unwanted)
    ? { ...watching, libraries: watching.libraries!.filter((library) => !isSame(library, unwanted)) }
    : watching

const isSame = (one: Library, other: Library | null) => JSON.stringify(one) === JSON.stringify(other)

export function markFavorite(watching: Watching, id: string, favorite: boolean): Watching {
  const favorites = new Set(watching.favorites)
  if (favorite) favorites.add(id)
  else favorites.delete(id)
  return { ...watching, favorites }
}

export function rememberTime(watching: Watching, id: string, seconds: number): Watching {
  const readtimes = new Map(watching.readtimes)
  if (seconds > 0) readtimes.set(id, seconds)
  else readtimes.delete(id)
  return { ...watching, readtimes }
}

export const toSaved = ({ favorites, readtimes, ...watching }: Watching): SavedWatching => ({
  ...watching,
  favorites: Object.fromEntries([...favorites].map((id) => [id, true as const])),
  readtimes: Object.fromEntries(readtimes),
})

/** Null when there is none in it. */
export function fromSaved(saved: unknown): Watching | null {
  if (!isRecord(saved)) return null
  const { libraries, library, favorites, readtimes, currentindex } = saved
  const times = Object.entries(fields(readtimes))
  return {
    filter: readFilter(saved['filter']),
    libraries: readLibraries(libraries),
    library: readLibrary(library),
    favorites: new Set(Object.keys(fields(favorites)).filter((id) => fields(favorites)[id] === true)),
    readtimes: new Map(times.filter((time): time is [string, number] => isNumber(time[1], 0, Infinity))),
    currentindex: isWhole(currentindex, 0, Number.MAX_SAFE_INTEGER) ? currentindex : 0,
  }
}

function readFilter(value: unknown): Filter {
  const { category, text, favorite } = fields(value)
  return {
    category: typeof category === 'string' ? category : '',
    text: typeof text === 'string' ? text : '',
    favorite: favorite === true,
  }
}
