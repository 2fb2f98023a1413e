/*
 * Makes the music and the two signals as MP3s. Times are in milliseconds until tune turns the
 * length into seconds; notes are then played, evened with the helper that also evens the voices,
 * and encoded by ffmpeg.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import song from '../../app/activities/Dozodavorid.activity/js/song.json' with { type: 'json' }
import { played, type Note as Played } from '../sounds/score'
import { evened, rate, samplesOf } from './voices'

type Note = Omit<Played, 'program'>

/**
 * Matched by place with the instruments in song.json, so both lists must keep the same order.
 */
const programs = [0, 24, 40, 68, 56, 12, 52]

/** The alphabet song: one note for each letter. */
const [c, d, e, f, g, a] = [60, 62, 64, 65, 67, 69]
const melody = [c, c, g, g, a, a, g, f, f, e, e, d, d, d, d, c, g, g, f, e, e, d, g, f, e, d]
const songEnd = 15_500

/**
 * Each note lasts 92% of the time to the next, which leaves a short gap: from 0 to 500 it ends at
 * 460. The last letter has no next time and takes songEnd.
 */
const notes: Note[] = melody.map((pitch, letter) => {
  const [start, next = songEnd] = song.times.slice(letter)
  return { start: start!, end: start! + (next - start!) * 0.92, pitch, loudness: 96 }
})

/** The sounds of `audio/` that nobody speaks. */
export const tunes = (): Record<string, () => Promise<Buffer>> => ({
  ...Object.fromEntries(
    song.instruments.map((name, place) => [`theme_${name}`, () => tune(programs[place]!, notes, songEnd)]),
  ),
  applause: () => tune(126, [{ start: 0, end: 2200, pitch: 60, loudness: 110 }], 2800),
  disappointed: () =>
    tune(
      12,
      [
        { start: 0, end: 300, pitch: 67, loudness: 70 },
        { start: 320, end: 900, pitch: 62, loudness: 60 },
      ],
      1200,
    ),
})

async function tune(program: number, notes: Note[], length: number): Promise<Buffer> {
  const sound = played(
    notes.map((note) => ({ ...note, program })),
    length / 1000,
  )
  const samples = evened(await samplesOf(sound))
  const folder = mkdtempSync(join(tmpdir(), 'tune-'))
  const finished = join(folder, 'tune.mp3')
  try {
    // Of the two, only this program notes how late an MP3 begins: the letters come with their notes.
    const source = ['-f', 'f32le', '-ar', String(rate), '-ac', '1', '-i', '-']
    const fading = ['-af', `afade=out:st=${length / 1000 - 0.15}:d=0.15`]
    // evened returns a new array, so its buffer holds exactly these samples and can be passed on
    // whole.
    execFileSync('ffmpeg', [...source, ...fading, '-b:a', '56k', finished], {
      input: Buffer.from(samples.buffer),
      stdio: ['pipe', 'ignore', 'ignore'],
    })
    return readFileSync(finished)
  } finally {
    rmSync(folder, { recursive: true })
  }
}
