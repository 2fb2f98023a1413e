import { existsSync, readFileSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { describe, expect, it } from 'vitest'
import { alphabet, fewestWords, initial, languages, tables, type Language } from './tables'

interface Entry extends Record<Language, number> {
  code: string
  text: string
  coll: number
}

const home = join(import.meta.dirname, '../../app/activities/Dozodavorid.activity')
const table = <T>(name: string): T =>
  JSON.parse(readFileSync(join(home, `database/${name}.json`), 'utf8')) as T

const entries = table<Entry[]>('db_meta')
const collections = table<{ img: number; text: string; theme: number; entries: number[] }[]>('db_collections')
const themes = table<{ img: number; text: string }[]>('db_themes')

/** The files of a folder, each of which has something in it. */
const filled = (folder: string) =>
  readdirSync(join(home, folder)).filter((name) => statSync(join(home, folder, name)).size > 0)

describe('the word collection', () => {
  it('was made from the list as it stands', () => {
    for (const [name, content] of Object.entries(tables())) expect(table(name), name).toEqual(content)
  })

  it('has one picture for each word, and nothing else', () => {
    const pictures = [...entries.map(({ code }) => `${code}.png`), '_ping.png']
    expect(filled('images/database').sort()).toEqual(pictures.sort())
  })

  it('shows every letter in three hands', () => {
    const pictures = alphabet.flatMap((letter) => [0, 1, 2].map((hand) => `${letter}${hand}.png`))
    expect(filled('images/letters').sort()).toEqual(pictures.sort())
    expect(existsSync(join(home, 'fonts/Cursive-standard.ttf'))).toBe(true)
  })

  it('puts every word into one collection of a theme', () => {
    expect(collections.flatMap((collection) => collection.entries).sort((a, b) => a - b)).toEqual([
      ...entries.keys(),
    ])
    for (const [number, collection] of collections.entries()) {
      expect(collection.entries.map((entry) => entries[entry]!.coll)).toEqual(
        collection.entries.map(() => number),
      )
      expect(collection.entries).toContain(collection.img)
      expect(themes[collection.theme]).toBeDefined()
    }
    for (const { img } of themes) expect(entries[img]).toBeDefined()
  })

  describe.each(languages)('in %s', (language) => {
    const texts = table<Record<string, string>>(`db_${language}`)
    const letters = table<Record<string, number[]>>(`db_${language}_letters`)

    it('names everything, and no two words alike', () => {
      expect(texts[0]).toBe(language)
      for (const { text } of [...collections, ...themes]) expect(texts[text]).toBeTruthy()
      const words = entries.map(({ text }) => texts[text])
      expect(words.filter((word) => !word)).toEqual([])
      expect(words.filter((word, place) => words.indexOf(word) !== place)).toEqual([])
    })

    it('speaks every word and letter', () => {
      const recordings = [
        ...entries.map(({ code }) => `${code}.mp3`),
        ...alphabet.map((letter) => `upper_${letter.toUpperCase()}.mp3`),
      ]
      expect(filled(`audio/${language}/database`).sort()).toEqual(recordings.sort())
    })

    it('lists each letter that has enough words, with all of them', () => {
      for (const letter of alphabet) {
        const words = entries.flatMap(({ text }, number) =>
          initial(texts[text]!) === letter ? [number] : [],
        )
        const listed = letters[letter]?.toSorted((a, b) => a - b)
        expect(listed, letter).toEqual(words.length >= fewestWords ? words : undefined)
      }
    })
  })
})
