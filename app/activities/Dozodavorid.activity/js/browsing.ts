import { inCollection, startingWith, type Language, type Words } from './words'

/** What a child sees while she looks around among the words. */
export type Page =
  | { shows: 'themes' }
  | { shows: 'collections'; theme: number }
  | {
      shows: 'cards'
      theme: number
      /** The number of a collection, or a letter. */
      of: number | string
      entries: readonly number[]
      /** Place in `entries` of the page's first card. */
      first: number
    }
export type Cards = Extract<Page, { shows: 'cards' }>

const cardsOnPage = 8

/** Where the number of a theme is asked for, this one stands for a letter. */
const byLetter = 4

export const themesPage: Page = { shows: 'themes' }

export const cardsOf = (words: Words, language: Language, collection: number): Cards => ({
  shows: 'cards',
  theme: words.collections[collection]!.theme,
  of: collection,
  entries: inCollection(words, collection, language),
  first: 0,
})

/** Null when the language has no words for this letter. */
export function cardsWith(words: Words, language: Language, letter: string): Cards | null {
  const entries = startingWith(words, letter, language)
  return entries ? { shows: 'cards', theme: byLetter, of: letter, entries, first: 0 } : null
}

export const shownCards = ({ entries, first }: Cards) => entries.slice(first, first + cardsOnPage)

export const hasNext = ({ entries, first }: Cards) => first + cardsOnPage < entries.length

export const turned = (page: Cards, pages: 1 | -1): Cards =>
  pages === 1 && !hasNext(page) ? page : { ...page, first: Math.max(0, page.first + pages * cardsOnPage) }

/** "2/3" */
export function counter({ entries, first }: Cards): string {
  const pages = Math.ceil(entries.length / cardsOnPage)
  return `${Math.min(pages, first / cardsOnPage + 1)}/${pages}`
}

export const back = (page: Page): Page =>
  page.shows === 'cards' && page.theme !== byLetter ? { shows: 'collections', theme: page.theme } : themesPage

/** The same cards, from the first one, as another language has them. */
export function inLanguage(page: Page, words: Words, language: Language): Page {
  if (page.shows !== 'cards') return page
  return typeof page.of === 'number'
    ? cardsOf(words, language, page.of)
    : (cardsWith(words, language, page.of) ?? page)
}

/** As the journal has it: theme, collection or letter, and the place before the first card. */
export function pageText(page: Page): string {
  if (page.shows === 'themes') return '-1|-1|-1'
  if (page.shows === 'collections') return `${page.theme}|-1|-1`
  return `${page.theme}|${page.of}|${page.first - 1}`
}

export function readPage(text: string, words: Words, language: Language): Page {
  const [theme, of = '', position] = text.split('|')
  const cards = openedCards(Number(theme), of, words, language)
  if (!cards) return words.themes[Number(theme)] ? { shows: 'collections', theme: Number(theme) } : themesPage
  const before = Math.floor((Number(position) + 1) / cardsOnPage) || 0
  const last = Math.max(0, Math.ceil(cards.entries.length / cardsOnPage) - 1)
  return { ...cards, first: Math.max(0, Math.min(before, last)) * cardsOnPage }
}

function openedCards(theme: number, of: string, words: Words, language: Language): Cards | null {
  if (theme === byLetter) return cardsWith(words, language, of)
  return words.themes[theme] && words.collections[Number(of)] ? cardsOf(words, language, Number(of)) : null
}
