import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { epub } from './epub'
import { languages, tales } from './shelf'
import { readStory } from './story'

/**
 * Writes the children's books: `npx tsx tools/books/make.ts`. Commit what it makes in `app/content`.
 *
 * A tale is a folder in `tales`: its texts, and a picture for each page. `shelf.ts` says in which order the
 * books stand. Addresses in a catalogue are seen from the page of an activity, wherever the program runs.
 */
const shelf = resolve(import.meta.dirname, '../../app/content')
const style = readFileSync(join(import.meta.dirname, 'style.css'), 'utf8')

for (const folder of ['covers', ...languages]) rmSync(join(shelf, folder), { recursive: true, force: true })
mkdirSync(join(shelf, 'covers'), { recursive: true })
for (const { name, pictures, cover } of tales) {
  writeFileSync(join(shelf, `covers/${name}.svg`), pictures[cover]!)
}

for (const language of languages) {
  mkdirSync(join(shelf, language))
  const database = []
  for (const { name, teller, pictures, cover } of tales) {
    const text = readFileSync(join(import.meta.dirname, 'tales', name, `${language}.md`), 'utf8')
    const story = readStory(keepTogether(text))
    if (story.pages.length !== pictures.length)
      throw new Error(`${name}, ${language}: ${story.pages.length} pages, ${pictures.length} pictures`)
    const author = teller[language]
    const id = `tembrolin:${name}:${language}`
    const book = { ...story, id, language, author, pictures, cover: pictures[cover]!, style }
    writeFileSync(join(shelf, language, `${name}.epub`), await epub(book))
    database.push({ title: story.title, author, image: `${name}.svg`, file: `${name}.epub` })
  }
  const information = { fileprefix: `../../content/${language}/`, imageprefix: '../../content/covers/' }
  writeFileSync(
    join(shelf, `books-${language}.json`),
    `${JSON.stringify({ information, database }, null, 2)}\n`,
  )
}

/** No mark stands alone at the end or the beginning of a line: « Oui ! », —dijo—. */
function keepTogether(text: string): string {
  return text
    .replace(/« /g, '«\u00a0')
    .replace(/ (?=[»!?:;…])/g, '\u00a0')
    .replace(/(?<=\S)—/g, '\u2060—')
    .replace(/—(?=\S)/g, '—\u2060')
}
