import { fields, isList, isPicture, isRecord, isText, isWhole } from 'vorla-web/kit/checks'
import builtIn from './defaultTemplates.json'

/** From the top left, in pixels of the model's picture. */
export interface Point {
  readonly x: number
  readonly y: number
}

/** Where the pen is set down, and the way it takes from there. Without a way it makes a dot. */
export interface Stroke extends Point {
  readonly path: readonly Point[]
}

export interface PictureItem {
  /** One of the activity's own, or a picture from the journal as a data address. */
  readonly image: string
  /** A picture from the journal has none until somebody sets them. */
  readonly starts?: readonly Stroke[]
  /** Letters and digits, which words are put together from. */
  readonly letter?: string
  /** Forms that only stand in words: before another letter, and behind one. */
  readonly low?: boolean
  readonly high?: boolean
  readonly visible?: boolean
  /** Taken out by the child. Words still use it. */
  readonly delete?: boolean
}

export interface WordItem {
  readonly text: string
  readonly visible?: boolean
}

export type Item = PictureItem | WordItem

export interface Template {
  readonly name: string
  readonly images: readonly Item[]
}

/** Five sets of models, always in this order: small letters, capitals, words, digits, figures. */
export type Library = readonly Template[]

export const defaultTemplates: Library = builtIn

/** The place of the words in the library. */
export const words = 2

export const isWord = (item: Item): item is WordItem => 'text' in item

export const isShown = (item: Item): boolean =>
  item.visible !== false && (isWord(item) || item.delete !== true)

/** The next place in the list whose item is shown, round and round. */
export function nextItem({ images }: Template, place: number): number {
  const order = images.map((_, step) => (place + 1 + step) % images.length)
  return order.find((next) => isShown(images[next]!)) ?? place
}

/** A word is gone; a picture stays, out of sight, since words may need it. */
export function removeItem(library: Library, template: number, place: number): Library {
  return changeItems(library, template, (images) =>
    template === words
      ? images.filter((_, index) => index !== place)
      : (images as readonly PictureItem[]).map((item, index) => ({
          ...item,
          visible: item.visible ?? true,
          delete: index === place || (item.delete ?? false),
        })),
  )
}

export const addItem = (library: Library, template: number, item: Item): Library =>
  changeItems(library, template, (images) => [...images, item])

export const changeItem = (library: Library, template: number, place: number, item: Item): Library =>
  changeItems(library, template, (images) => images.with(place, item))

const changeItems = (
  library: Library,
  template: number,
  change: (images: readonly Item[]) => readonly Item[],
): Library => library.with(template, { ...library[template]!, images: change(library[template]!.images) })

/** Only plain letters can be written here: "Zoé 2" becomes "Zoe", "Łucja" "Lucja". */
export const lettersOf = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[łŁßæÆœŒ]/g, (letter) => withoutAccent[letter]!)
    .replace(/[^A-Za-z]/g, '')

/** Letters whose strokes are no accents of their own. */
const withoutAccent: Record<string, string> = { ł: 'l', Ł: 'L', ß: 'ss', æ: 'ae', Æ: 'Ae', œ: 'oe', Œ: 'Oe' }

/** The models of a new entry: the child's own name comes first among the words. */
export function newLibrary(name: string, otherWords: readonly string[]): Library {
  const texts = [lettersOf(name), ...otherWords].filter(Boolean)
  return changeItems(defaultTemplates, words, () => texts.map((text) => ({ text })))
}

/** What the journal holds. */
export interface Saved {
  readonly library: Library
  readonly template: number
}

/** Throws when there is no library in it. */
export function readSaved(saved: unknown): Saved {
  const { library, template } = fields(saved)
  const count = defaultTemplates.length
  if (
    !isList(library, count, isTemplate) ||
    !defaultTemplates.every(({ name }, set) => library[set]?.name === name)
  ) {
    throw new Error('There are no models in it')
  }
  return { library, template: isWhole(template, 0, count - 1) ? template : 0 }
}

const many = 10_000
const isCoordinate = (value: unknown) => isWhole(value, -many, many)
const isPoint = (value: unknown): value is Point =>
  isRecord(value) && isCoordinate(value.x) && isCoordinate(value.y)
const isStroke = (value: unknown): value is Stroke =>
  isPoint(value) && isList((value as Partial<Stroke>).path, many, isPoint)
const isOwnPicture = (value: unknown) => isText(value, 100) && /^icons\/[\w-]+\.svg$/.test(value)
const isItem = (value: unknown): value is Item => {
  const { text, image, starts } = fields(value)
  if (text !== undefined) return isText(text, many)
  return (isOwnPicture(image) || isPicture(image)) && (starts === undefined || isList(starts, many, isStroke))
}
const isTemplate = (value: unknown): value is Template => isList(fields(value).images, many, isItem)
