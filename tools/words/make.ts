/**
 * Makes the word collection of Dozodavorid from `words.ts`: tables, pictures, recordings and the joined-up font;
 * then the buttons and the music around it.
 *
 *     apt-get install festival festvox-us-slt-hts espeak-ng sox libsox-fmt-mp3 \
 *         fonts-sil-andika fonts-ecolier-court python3-fontforge \
 *         fluidsynth musescore-general-soundfont-small ffmpeg
 *     npx tsx tools/words/make.ts            everything, in a few minutes
 *     npx tsx tools/words/make.ts pictures   or tables, buttons, tunes, voices
 *
 * Afterwards look at all words, and listen to them, on the page that it names.
 */
import { execFileSync } from 'node:child_process'
import { copyFileSync, mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { buttons } from './buttons'
import { dot, drawing, hands, letterPicture } from './pictures'
import { writeSheet } from './sheet'
import { alphabet, code, languages, tables, textIn, words } from './tables'
import { tunes } from './tunes'
import { recordings } from './voices'

const home = join(import.meta.dirname, '../../app/activities/Dozodavorid.activity')

const makers: Record<string, () => void | Promise<void>> = {
  tables() {
    const folder = emptied('database')
    for (const [name, table] of Object.entries(tables())) {
      writeFileSync(join(folder, `${name}.json`), JSON.stringify(table))
    }
  },

  pictures() {
    const drawings = emptied('images/database')
    writeFileSync(join(drawings, '_ping.png'), dot())
    for (const word of words)
      writeFileSync(join(drawings, `${code(word)}.png`), drawing(word[3] ?? code(word)))

    const fonts = emptied('fonts')
    const cursive = join(fonts, 'Cursive-standard.ttf')
    copyFileSync('/usr/share/doc/fonts-ecolier-court/copyright', join(fonts, 'LICENSE.txt'))
    execFileSync('/usr/bin/python3', [join(import.meta.dirname, 'cursive.py'), cursive], {
      env: { SOURCE_DATE_EPOCH: '0' },
      stdio: 'ignore',
    })
    const letters = emptied('images/letters')
    hands(cursive).forEach((hand, number) => {
      for (const letter of alphabet) {
        writeFileSync(join(letters, `${letter}${number}.png`), letterPicture(letter, hand))
      }
    })
  },

  buttons() {
    const images = join(home, 'images')
    for (const [name, picture] of Object.entries(buttons(join(home, 'fonts/Cursive-standard.ttf')))) {
      writeFileSync(join(images, `${name}.png`), picture)
    }
    copyFileSync(join(home, '../../images/spinner-light.gif'), join(images, 'spinner-light.gif'))
  },

  async tunes() {
    for (const [name, sound] of Object.entries(tunes())) {
      writeFileSync(join(home, `audio/${name}.mp3`), await sound())
    }
  },

  async voices() {
    const letters = alphabet.map((letter) => letter.toUpperCase())
    for (const language of languages) {
      const folder = emptied(`audio/${language}/database`)
      const names = [...words.map(code), ...letters.map((letter) => `upper_${letter}`)]
      const texts = [...words.map((word) => textIn(word, language)), ...letters]
      for (const [number, recording] of (await recordings(texts, language)).entries()) {
        writeFileSync(join(folder, `${names[number]}.mp3`), recording)
      }
    }
  },
}

function emptied(folder: string): string {
  const path = join(home, folder)
  rmSync(path, { recursive: true, force: true })
  mkdirSync(path, { recursive: true })
  return path
}

for (const part of process.argv.length > 2 ? process.argv.slice(2) : Object.keys(makers))
  await makers[part]!()
console.log(`${words.length} words: ${writeSheet(home)}`)
