import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { instruments, picture } from './pictures'
import { loudness, sounds } from './sounds'

// Draws and plays the drums and guitars of Virezivi: `npx tsx tools/instruments/make.ts <samples>`, with the folder
// of samples from the package supersonic-scsynth-samples. Needs the Debian packages openclipart-svg, sox, ffmpeg.

const activity = join(import.meta.dirname, '../../app/activities/Virezivi.activity')
for (const folder of ['images', 'audio']) mkdirSync(join(activity, folder), { recursive: true })

for (const [name, instrument] of Object.entries(instruments))
  writeFileSync(join(activity, `images/${name}.webp`), picture(instrument))

for (const [name, play] of Object.entries(sounds(process.argv[2]!))) {
  const sound = play()
  writeFileSync(join(activity, `audio/${name}.mp3`), sound)
  console.log(name, loudness(sound))
}
