import { themes, type Texts, type Word } from './words'

export const languages = ['en', 'fr', 'es'] as const
export type Language = (typeof languages)[number]

export const alphabet = [...'abcdefghijklmnopqrstuvwxyz']

/** A letter with fewer words is no game: it isn't offered. */
export const fewestWords = 3

/** The name that the pictures and recordings of a word go by. */
export const code = ([english]: Word) => english.replaceAll(' ', '-')

export const textIn = (texts: Texts | Word, language: Language) => texts[languages.indexOf(language)]!

/** The letter of the alphabet under which a child looks for a text: "é" is under e, "œuf" under o. */
export const initial = (text: string) => text.normalize('NFD').replace('œ', 'oe')[0]!

const collections = themes.flatMap((theme) => theme.collections)
export const words = collections.flatMap((collection) => collection.words)

const number = (word: Word | undefined) => words.indexOf(word!)

/** The files of `database/` by name. Texts are looked up by their English text. */
export function tables(): Record<string, unknown> {
  return {
    db_url: '',
    db_meta: collections.flatMap((collection, coll) =>
      collection.words.map((word) => ({ code: code(word), text: word[0], coll, en: 1, fr: 1, es: 1 })),
    ),
    db_themes: themes.map(({ name, collections }) => ({
      img: number(collections[0]?.words[0]),
      text: name[0],
    })),
    db_collections: themes.flatMap((theme, number_) =>
      theme.collections.map(({ name, words }) => ({
        img: number(words[0]),
        text: name[0],
        theme: number_,
        entries: words.map(number),
      })),
    ),
    ...Object.fromEntries(
      languages.flatMap((language) => [
        [`db_${language}`, texts(language)],
        [`db_${language}_letters`, letters(language)],
      ]),
    ),
  }
}

function texts(language: Language): Record<string, string> {
  const all = [...words, ...collections.map(({ name }) => name), ...themes.map(({ name }) => name)]
  return { 0: language, ...Object.fromEntries(all.map((texts) => [texts[0], textIn(texts, language)])) }
}

function letters(language: Language): Record<string, number[]> {
  const inOrder = words.toSorted((a, b) => textIn(a, language).localeCompare(textIn(b, language), language))
  const lists = alphabet.map((letter) => ({
    letter,
    entries: inOrder.filter((word) => initial(textIn(word, language)) === letter).map(number),
  }))
  const offered = lists.filter(({ entries }) => entries.length >= fewestWords)
  return Object.fromEntries(offered.map(({ letter, entries }) => [letter, entries]))
}
