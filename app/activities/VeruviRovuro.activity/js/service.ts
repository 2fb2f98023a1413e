import { fields, isList, isNumber, isRecord } from 'vorla-web/kit/checks'
import { answerFrom, webAddress } from 'vorla-web/kit/web'
import { encodeTopic, things } from './things'

/** `VITE_PHOTO_SERVICE` names another one, such as the stand-in of `standin/serve.ts`. */
const service: string = import.meta.env['VITE_PHOTO_SERVICE'] ?? 'https://api.dollarstreet.org/v1/'

/** In which it speaks. */
const languages = ['en', 'es-ES', 'fr-FR']

export const regions = ['af', 'as', 'eu', 'am'] as const
export type Region = (typeof regions)[number]

export const isRegion = (value: unknown): value is Region => regions.includes(value as Region)

/** Square ones by their side, whole ones by their width. Empty when there is none. */
const formats = ['cropped180', 'cropped360', 'full512', 'full2048'] as const

export interface Photo {
  topic: string
  /** With a monthly income in dollars. */
  family: { id: string; name: string; income: number }
  country: { id: string; name: string }
  region: Region | null
  images: Record<(typeof formats)[number], string>
}

export interface Search {
  region?: Region | null
  min?: number
  max?: number
}

export const serviceLanguage = (language: string): string =>
  languages.find((code) => code.startsWith(language)) ?? 'en'

/** Photos of one thing, each from another family. Films are left out. */
export async function findPhotos(topic: string, { region, min, max }: Search, language: string) {
  const choice = [
    `&topic=${encodeURIComponent(topic)}`,
    region ? `&regions=${region}` : '',
    min === undefined ? '' : `&min=${min}`,
    max === undefined ? '' : `&max=${max}`,
  ]
  const search = `search/families?featuredOnly=false&pageSize=1000&lng=${language}`
  const photos = readPhotos(await answerFrom(service + search + choice.join('')))
  if (!photos) throw new Error(`These are no photos of ${topic}`)
  return photos
}

/** All that this family has shown. The service can only be asked for one thing after the other. */
export async function findPhotosOfFamily({ family, region }: Photo, language: string): Promise<Photo[]> {
  const income = Math.floor(family.income)
  const search = { region, min: income - 1, max: income + 1 }
  const found = await Promise.all(things.map((name) => findPhotos(encodeTopic(name), search, language)))
  return found.flat().filter((photo) => photo.family.id === family.id)
}

/** Null for an answer that isn't one. */
export function readPhotos(answer: unknown): Photo[] | null {
  const { hits } = fields(answer)
  const list = Array.isArray(hits) ? hits[4] : null
  return isList(list, 10_000) ? list.map(readPhoto).filter((photo) => photo !== null) : null
}

function readPhoto(value: unknown): Photo | null {
  const { media_type, place, country, region, topics, images } = fields(value)
  const { id, income, slug } = fields(place)
  if (media_type === 'video' || !textOf(id) || !isNumber(income, 0, Infinity)) return null
  const code = fields(region)['id']
  return {
    topic: textOf(fields(Array.isArray(topics) ? topics[0] : null)['id']),
    family: { id: textOf(id), name: nameOf(textOf(slug)), income },
    country: { id: textOf(fields(country)['id']), name: textOf(fields(country)['name']) },
    region: isRegion(code) ? code : null,
    images: Object.fromEntries(
      formats.map((format) => [format, webAddress(textOf(isRecord(images) ? images[format] : ''))]),
    ) as Photo['images'],
  }
}

const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

/** "van-der-berg" is "Van Der Berg". */
const nameOf = (slug: string) =>
  slug.replaceAll('-', ' ').replace(/(^|\s)\p{L}/gu, (first) => first.toUpperCase())
