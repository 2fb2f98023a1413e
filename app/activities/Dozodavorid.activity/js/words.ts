import { loadJson } from 'vorla-web/kit/files'

export const languages = ['en', 'fr', 'es'] as const
export type Language = (typeof languages)[number]

export const alphabet = [...'abcdefghijklmnopqrstuvwxyz']

/** What it is called, how its files are named, and in which languages it is spoken. */
export type Entry = { code: string; text: string; coll: number } & Partial<Record<Language, number>>

export interface Theme {
  /** The entry whose picture stands for it; so too for collections. */
  img: number
  text: string
}

export interface Collection extends Theme {
  theme: number
  entries: number[]
}

/** The whole word collection. Entries, themes and collections go by their places in it. */
export interface Words {
  entries: Entry[]
  themes: Theme[]
  collections: Collection[]
  texts: Record<Language, Record<string, string | null>>
  /** The entries that begin with a letter; a letter with too few of them is missing. */
  letters: Record<Language, Record<string, number[]>>
  /** Where pictures and recordings lie if they aren't beside the page; "" if nowhere else. */
  elsewhere: string
}

export async function loadWords(): Promise<Words> {
  const table = <T>(name: string) => loadJson<T>(`database/db_${name}.json`)
  const inEach = async <T>(name: (language: Language) => string) =>
    Object.fromEntries(
      await Promise.all(languages.map(async (language) => [language, await table(name(language))])),
    ) as Record<Language, T>

  const [elsewhere, entries, themes, collections, texts, letters] = await Promise.all([
    table<string>('url'),
    table<Entry[]>('meta'),
    table<Theme[]>('themes'),
    table<Collection[]>('collections'),
    inEach<Record<string, string>>((language) => language),
    inEach<Record<string, number[]>>((language) => `${language}_letters`),
  ])
  return { elsewhere, entries, themes, collections, texts, letters }
}

/** The tables write an apostrophe as "%27" and a quotation mark as "%22". */
export const textIn = ({ texts }: Words, language: Language, key: string): string =>
  texts[language][key]?.replace('%27', "'").replace('%22', '"') ?? key

export const isSpoken = ({ entries }: Words, entry: number, language: Language): boolean =>
  entries[entry]?.[language] === 1

export const inCollection = (words: Words, collection: number, language: Language): number[] =>
  words.collections[collection]!.entries.filter((entry) => isSpoken(words, entry, language))

export const startingWith = (words: Words, letter: string, language: Language): number[] | undefined =>
  Object.hasOwn(words.letters[language], letter) ? words.letters[language][letter] : undefined
