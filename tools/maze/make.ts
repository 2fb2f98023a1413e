import { execFileSync } from 'node:child_process'
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { played, type Note } from '../sounds/score'

// Plays the two sounds of RuroDav: `npx tsx tools/maze/make.ts`. Needs what tools/sounds needs, and sox.

const [marimba, woodblock] = [12, 115]

const arpeggio = [60, 64, 67, 72, 76].map((pitch, index): Note => {
  const start = index * 90
  return { start, end: start + 700, pitch, loudness: 100, program: marimba }
})
const knock: Note = { start: 0, end: 150, pitch: 62, loudness: 90, program: woodblock }

const sounds = join(import.meta.dirname, '../../app/activities/RuroDav.activity/sounds')
for (const [name, notes, length, loudness] of [
  ['win', arpeggio, 1.3, -6],
  ['tick', [knock], 0.15, -16],
] as const) {
  const effects = ['fade', '0', String(length), String(length / 3), 'norm', String(loudness)]
  const mp3 = ['-r', '32000', '-c', '1', '-C', '64', '-t', 'mp3', '-']
  const input = played([...notes], length)
  writeFileSync(
    join(sounds, `${name}.mp3`),
    execFileSync('sox', ['-D', '-V1', '-t', 'wav', '-', ...mp3, ...effects], { input }),
  )
}
