/*
 * Lays the results of the word maker on one HTML page: a heading for each collection, a figure for
 * each word, and the letters at the end. Pictures and recordings are linked where they lie, not
 * copied.
 */
import { writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { themes } from './words'
import { alphabet, code, languages, textIn } from './tables'

/** Writes a page with every picture and its words, which speak when pressed. Returns where it is. */
export function writeSheet(activity: string): string {
  // The page is written to the temporary folder, so relative paths would not reach the activity;
  // file URLs do.
  const base = pathToFileURL(activity)
  const say = (language: string, name: string, text: string) =>
    `<button onclick="new Audio('${base}/audio/${language}/database/${name}.mp3').play()">${text}</button>`

  const collections = themes.flatMap((theme) => theme.collections)
  const words = collections.map(
    ({ name, words }) =>
      `<h2>${name.join(' · ')}</h2>${words
        .map(
          (word) => `<figure><img src="${base}/images/database/${code(word)}.png">
            ${languages.map((language) => say(language, code(word), textIn(word, language))).join('')}</figure>`,
        )
        .join('')}`,
  )
  // The numbers 0 to 2 are the places in hands, which the letter pictures carry in their names. A
  // letter reads the same everywhere, so its buttons show the language instead.
  const letters = alphabet.map(
    (
      letter,
    ) => `<figure>${[0, 1, 2].map((style) => `<img src="${base}/images/letters/${letter}${style}.png">`).join('')}
      ${languages.map((language) => say(language, `upper_${letter.toUpperCase()}`, language)).join('')}</figure>`,
  )

  const page = join(tmpdir(), 'words.html')
  writeFileSync(
    page,
    `<!doctype html><meta charset="utf-8"><title>Words</title><style>
      body { font: 14px sans-serif } h2 { margin: 12px 0 4px; font-size: 16px }
      figure { display: inline-flex; flex-direction: column; align-items: center; margin: 4px; width: 110px }
      img { width: 96px } button { border: 0; background: none; padding: 1px }
    </style>${words.join('')}<h2>Letters</h2>${letters.join('')}`,
  )
  return page
}
