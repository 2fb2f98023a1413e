import { appAddress } from 'vorla-web/env'
import { fields, isRecord } from 'vorla-web/kit/checks'
import { loadJson } from 'vorla-web/kit/files'

/** As it came from its server; what else it holds is kept with it. */
export interface BookRecord {
  title: string
  author: string
  /** Its cover; empty when it has none, or none that can be seen. */
  image: string
  file: string
  /** Where the child is in it. */
  location?: string
  [more: string]: unknown
}

export interface Catalogue {
  information?: { fileprefix: string; imageprefix: string }
  database: BookRecord[]
}

export const noBooks: Catalogue = { database: [] }

/** Our own books. They come with the pages. */
export const ownShelf = appAddress('content/')
const ownLanguages = ['en', 'fr', 'es']

export async function loadCatalogue(address: string, language: string): Promise<Catalogue> {
  const catalogue = readCatalogue(await loadJson(addressFor(address, language)))
  if (!catalogue) throw new Error(`There are no books at ${address}`)
  return catalogue
}

export function addressFor(address: string, language: string): string {
  if (address === ownShelf)
    return `${ownShelf}books-${ownLanguages.includes(language) ? language : 'en'}.json`
  return `${address}${address.includes('?') ? '&' : '?'}lang=${encodeURIComponent(language)}`
}

/** Null when it is none. */
export function readCatalogue(value: unknown): Catalogue | null {
  const { information, database } = fields(value)
  if (!Array.isArray(database)) return null
  const books = database.filter(isRecord).filter(({ file }) => typeof file === 'string')
  if (!isRecord(information)) return books.length === 0 ? noBooks : null
  return {
    information: {
      ...information,
      fileprefix: textOr(information['fileprefix']),
      imageprefix: textOr(information['imageprefix']),
    },
    database: books.map(readBook),
  }
}

function readBook({ spinner: _, location, ...record }: Record<string, unknown>): BookRecord {
  return {
    ...record,
    title: textOr(record['title']),
    author: textOr(record['author']),
    image: textOr(record['image']),
    file: textOr(record['file']),
    ...(typeof location === 'string' && { location }),
  }
}

const textOr = (value: unknown) => (typeof value === 'string' ? value : '')

export const fileOf = ({ information }: Catalogue, { file }: BookRecord): string =>
  `${information?.fileprefix ?? ''}${file}`

export const coverOf = ({ information }: Catalogue, { image }: BookRecord): string =>
  image ? `${information?.imageprefix ?? ''}${image}` : 'images/generic-book.svg'
