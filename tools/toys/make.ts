/**
 * Makes the pictures and sounds of DoriZu.
 *
 *     apt-get install fluidsynth fonts-sil-andika musescore-general-soundfont-small sox libsox-fmt-mp3
 *     npx tsx tools/toys/make.ts            all
 *     npx tsx tools/toys/make.ts pictures   or sounds
 */
import { existsSync, mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { drawings } from './drawings'
import { scenes } from './scenes'
import { sounds } from './sounds'

const home = join(import.meta.dirname, '../../app/activities/DoriZu.activity')
const font = '/usr/share/fonts/truetype/andika/Andika-Bold.ttf'

function write(folder: string, file: string, content: Buffer) {
  mkdirSync(join(home, folder), { recursive: true })
  writeFileSync(join(home, folder, file), content)
}

/** Twice as fine as it is shown. */
const png = (width: number, height: number, drawing: string) =>
  new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>`,
    { fitTo: { mode: 'zoom', value: 2 }, font: { fontFiles: [font], loadSystemFonts: false } },
  )
    .render()
    .asPng()

const makers = {
  pictures() {
    if (!existsSync(font)) throw new Error(`${font} is missing`)
    for (const [name, drawing] of Object.entries(drawings))
      write('images', `${name}.png`, png(64, 64, drawing))
    for (const [name, { width, height, drawing }] of Object.entries(scenes))
      write('images', `${name}.png`, png(width, height, drawing))
  },
  sounds() {
    for (const [name, play] of Object.entries(sounds)) write('audio', `${name}.mp3`, play())
  },
}

const asked = process.argv.slice(2)
for (const [name, make] of Object.entries(makers)) if (asked.length === 0 || asked.includes(name)) make()
