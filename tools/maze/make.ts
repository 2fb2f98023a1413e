import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { mp3, played, type Note } from '../sounds/score'

// Plays the two sounds of RuroDav: `npx tsx tools/maze/make.ts`. Needs what tools/sounds needs, and sox.

const [marimba, woodblock] = [12, 115]

const arpeggio = [60, 64, 67, 72, 76].map((pitch, index): Note => {
  const start = index * 90
  return { start, end: start + 700, pitch, loudness: 100, program: marimba }
})
const knock: Note = { start: 0, end: 150, pitch: 62, loudness: 90, program: woodblock }

const sounds = join(import.meta.dirname, '../../app/activities/RuroDav.activity/sounds')
for (const [name, notes, length, peak] of [
  ['win', arpeggio, 1.3, -6],
  ['tick', [knock], 0.15, -16],
] as const) {
  const sound = mp3(played([...notes], length), peak, 'fade', 0, length, length / 3)
  writeFileSync(join(sounds, `${name}.mp3`), sound)
}
