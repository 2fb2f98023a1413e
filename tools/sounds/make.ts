/**
 * Makes the sounds of instruments, animals and things, all equally loud, and the pictures that stand for them.
 *
 *     apt-get install flite fluid-soundfont-gs fluidsynth musescore-general-soundfont-small openttd-opensfx \
 *         sox libsox-fmt-mp3
 *     npx tsx tools/sounds/make.ts            all
 *     npx tsx tools/sounds/make.ts cat dog    some
 *     npx tsx tools/sounds/make.ts pictures   the pictures only
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { instruments } from './instruments'
import { noises, train } from './noises'
import { pictures } from './pictures'
import { finished, type Wave } from './wave'

const database = { ...instruments, ...noises }
const sounds: Record<string, () => Wave> = { ...database, train }

/** Who plays them. */
const players: Record<string, string[]> = {
  'RindleMicro.activity/audio/database': Object.keys(database),
  'Exerciser.activity/static/media': ['train', 'dog', 'cat', 'cow', 'sheep'],
}

function write(folder: string, file: string, content: Buffer) {
  const path = join(import.meta.dirname, '../../app/activities', folder)
  mkdirSync(path, { recursive: true })
  writeFileSync(join(path, file), content)
}

const asked = process.argv.slice(2)
for (const [folder, names] of Object.entries(players))
  for (const name of names.filter((name) => asked.length === 0 || asked.includes(name)))
    write(folder, `${name}.mp3`, finished(sounds[name]!()))

if (asked.length === 0 || asked.includes('pictures'))
  for (const [name, draw] of Object.entries(pictures))
    write('RindleMicro.activity/images/database', `${name}.png`, draw())
