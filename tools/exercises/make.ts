/**
 * Draws the pictures of Exerciser: those of its first exercises, and one for each kind.
 *
 *     apt-get install ffmpeg
 *     npx tsx tools/exercises/make.ts
 *
 * Its sounds come from `tools/sounds`.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { kinds } from './kinds'
import { pictures } from './lesson'
import { svg } from './shapes'

const home = join(import.meta.dirname, '../../app/activities/Exerciser.activity')

function write(path: string, content: Buffer | string) {
  mkdirSync(join(home, path, '..'), { recursive: true })
  writeFileSync(join(home, path), content)
}

/** Flat pictures have few colours: a table of them halves the file. */
const encoded = (png: Buffer, isPhoto: boolean) =>
  execFileSync(
    'ffmpeg',
    isPhoto
      ? ['-v', 'error', '-i', '-', '-q:v', '4', '-f', 'mjpeg', '-']
      : ['-v', 'error', '-i', '-', '-f', 'image2pipe', '-c:v', 'png', '-compression_level', '9', '-'],
    { input: png, maxBuffer: 1e8 },
  )

for (const [file, drawing] of Object.entries(pictures))
  write(`static/media/${file}`, encoded(new Resvg(drawing).render().asPng(), file.endsWith('.jpg')))

for (const [kind, drawing] of Object.entries(kinds)) write(`images/${kind}.svg`, svg(drawing))
