/**
 * Makes the pictures, sounds and fonts of Runzelgrim.
 *
 *     apt-get install ffmpeg fluidsynth musescore-general-soundfont-small sox libsox-fmt-mp3 \
 *         fonts-dejavu-core python3-fontforge
 *     npx tsx tools/runzelgrim/make.ts            everything
 *     npx tsx tools/runzelgrim/make.ts pictures   or sounds, or fonts
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { walkingFoxes } from './fox'
import { endings, lakes, photos } from './scenes'
import { sounds } from './sounds'

const home = join(import.meta.dirname, '../../app/activities/Runzelgrim.activity')

const png = (svg: string): Buffer => new Resvg(svg).render().asPng()

const jpeg = (picture: Buffer): Buffer =>
  execFileSync('ffmpeg', ['-v', 'error', '-i', '-', '-q:v', '4', '-f', 'mjpeg', '-'], {
    input: picture,
    maxBuffer: 1e8,
  })

const makers: Record<string, () => void> = {
  pictures() {
    const write = (name: string, picture: Buffer) => writeFileSync(join(folder('images'), name), picture)
    for (const [name, svg] of Object.entries(photos)) write(`${name}.jpg`, jpeg(png(svg)))
    for (const [name, svg] of Object.entries(endings)) write(`${name}.png`, png(svg))
    lakes.forEach((svg, number) => write(`lago${number}.png`, png(svg)))
    walkingFoxes.forEach((svg, number) => write(`zeek${number}.png`, png(svg)))
  },

  sounds() {
    for (const [name, make] of Object.entries(sounds))
      writeFileSync(join(folder('sounds'), `${name}.mp3`), make())
  },

  fonts() {
    const fonts = folder('fonts')
    execFileSync('/usr/bin/python3', [join(import.meta.dirname, 'fonts.py'), fonts], {
      env: { SOURCE_DATE_EPOCH: '0' },
      stdio: 'ignore',
    })
    const licences = [
      '/usr/share/doc/fonts-dejavu-core/copyright',
      'node_modules/@fontsource/comic-neue/LICENSE',
    ]
    writeFileSync(join(fonts, 'LICENSE.txt'), licences.map((path) => readFileSync(path, 'utf8')).join('\n\n'))
  },
}

function folder(name: string): string {
  const path = join(home, name)
  mkdirSync(path, { recursive: true })
  return path
}

for (const part of process.argv.length > 2 ? process.argv.slice(2) : Object.keys(makers)) makers[part]!()
