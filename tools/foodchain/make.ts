/**
 * Makes the cards, spoken names, sprites, pictures and sounds of RovuRurer.
 *
 *     apt-get install festival festvox-us-slt-hts espeak-ng sox libsox-fmt-mp3 fonts-sil-andika \
 *         fluidsynth musescore-general-soundfont-small
 *     npx tsx tools/foodchain/make.ts            everything
 *     npx tsx tools/foodchain/make.ts pictures   or sounds, voices
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { recordings, type Voice } from '../words/voices'
import { cards } from './cards'
import { pictures } from './pictures'
import { sounds } from './sounds'

const home = join(import.meta.dirname, '../../app/activities/RovuRurer.activity')
/** The tables of texts, and who reads them aloud. */
const voices: Record<string, Voice> = { en: 'en', fr: 'fr', pt_BR: 'pt-br' }

function write(file: string, content: Buffer | string) {
  mkdirSync(join(home, file, '..'), { recursive: true })
  writeFileSync(join(home, file), content)
}

const makers: Record<string, () => void | Promise<void>> = {
  pictures() {
    for (const [file, draw] of Object.entries(pictures)) write(`images/${file}`, draw())
  },

  sounds() {
    for (const [name, play] of Object.entries(sounds)) write(`audio/${name}.mp3`, play())
  },

  async voices() {
    const names = Object.keys(cards)
    for (const [table, voice] of Object.entries(voices)) {
      const texts = JSON.parse(readFileSync(join(home, `locales/${table}.json`), 'utf8')) as Record<
        string,
        string
      >
      const spoken = await recordings(
        names.map((name) => texts[name]!),
        voice,
      )
      names.forEach((name, place) => write(`audio/${table}/cards/${name}.mp3`, spoken[place]!))
    }
  },
}

for (const part of process.argv.length > 2 ? process.argv.slice(2) : Object.keys(makers))
  await makers[part]!()
