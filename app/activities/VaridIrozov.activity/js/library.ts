import { isRecord } from 'vorla-web/kit/checks'
import { answerFrom, webAddress } from 'vorla-web/kit/web'

/** Films that lie on a server. The addresses have gaps, as in `%id%`; what else a library says is kept with it. */
export interface Library {
  name: string
  title: string
  image: string
  /** Of the list of its films, in the child's `%language%`. */
  database: string
  /** Of a film's picture. */
  images: string
  /** Of a film, without its ending. */
  videos: string
  [more: string]: unknown
}

export interface Video {
  id: string
  title: string
  /** Empty when it has none. */
  category: string
  image: string
}

/** Of the libraries that every child can choose from. They come with the pages. */
export const librariesUrl = '../../content/videos.json'

export async function loadLibraries(language: string): Promise<Library[]> {
  const list = await answerFrom(`${librariesUrl}?lang=${encodeURIComponent(language)}`)
  const libraries = readLibraries(list)
  if (!libraries?.length) throw new Error('There are no libraries')
  return libraries
}

export async function loadVideos({ database, videos: films }: Library, language: string): Promise<Video[]> {
  if (!films) return [] // it only tells about them
  const videos = readVideos(await answerFrom(webAddress(database.replaceAll('%language%', language))))
  if (!videos) throw new Error('These are no films')
  return videos
}

/** Null when this address has no library, or one that lacks something. */
export async function loadLibrary(address: string): Promise<Library | null> {
  const library = readLibrary(await answerFrom(webAddress(address)))
  const complete = library && ['name', 'title', 'image', 'images'].every((key) => library[key])
  return complete ? library : null
}

export const readLibraries = (list: unknown): Library[] | null =>
  Array.isArray(list) ? list.map(readLibrary).filter((library) => library !== null) : null

export function readLibrary(value: unknown): Library | null {
  if (!isRecord(value) || !textOf(value['database'])) return null
  const { name, title, image, database, images, videos } = value
  return {
    ...value,
    name: textOf(name),
    title: textOf(title),
    image: textOf(image),
    database: textOf(database),
    images: textOf(images),
    videos: textOf(videos),
  }
}

export const readVideos = (list: unknown): Video[] | null =>
  Array.isArray(list)
    ? list
        .filter(isRecord)
        .map(({ id, title, category, image }) => ({
          id: textOf(id),
          title: textOf(title),
          category: textOf(category),
          image: textOf(image),
        }))
        .filter(({ id }) => id)
    : null

/** Some servers number their films. */
const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

/** The address of a film, or of its picture; empty when the library has none. */
export const addressOf = (template: string, { id, image, category, title }: Video): string =>
  webAddress(
    template
      .replaceAll('%id%', () => id)
      .replaceAll('%image%', () => image)
      .replaceAll('%category%', () => category)
      .replaceAll('%title%', () => title),
  )
