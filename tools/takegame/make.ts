/**
 * Makes the sounds of VazeRovAzure.
 *
 *     apt-get install fluidsynth musescore-general-soundfont-small sox libsox-fmt-mp3
 *     npx tsx tools/takegame/make.ts
 */
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { mp3, played, type Note } from '../sounds/score'

const [marimba, applause] = [12, 126]

/** What a child hears who has lost is kind: it falls a little, and gets up again. */
const sounds: Record<string, { notes: Omit<Note, 'loudness'>[]; seconds: number }> = {
  applause: { notes: [{ start: 0, end: 1900, pitch: 60, program: applause }], seconds: 2.4 },
  disappointed: {
    notes: [67, 64, 60, 64].map((pitch, at) => ({
      start: at * 190,
      end: at * 190 + 400,
      pitch,
      program: marimba,
    })),
    seconds: 1.3,
  },
}

const audio = join(import.meta.dirname, '../../app/activities/VazeRovAzure.activity/audio')
for (const [name, { notes, seconds }] of Object.entries(sounds)) {
  const wav = played(notes.map((note) => ({ ...note, loudness: 90 })), seconds) // prettier-ignore
  writeFileSync(join(audio, `${name}.mp3`), mp3(wav, -6, 'fade', 0, seconds, 0.5))
}
