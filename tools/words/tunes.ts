import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import song from '../../app/activities/Dozodavorid.activity/js/song.json' with { type: 'json' }
import { evened, rate, samplesOf } from './voices'

/** In milliseconds, and in the numbers of MIDI. */
interface Note {
  start: number
  end: number
  pitch: number
  loudness: number
}

const soundfont = '/usr/share/sounds/sf3/MuseScore_General_Lite.sf3'
const programs = [0, 24, 40, 68, 56, 12, 52]

/** The alphabet song: one note for each letter. */
const [c, d, e, f, g, a] = [60, 62, 64, 65, 67, 69]
const melody = [c, c, g, g, a, a, g, f, f, e, e, d, d, d, d, c, g, g, f, e, e, d, g, f, e, d]
const songEnd = 15_500

const notes: Note[] = melody.map((pitch, letter) => {
  const [start, next = songEnd] = song.times.slice(letter)
  return { start: start!, end: start! + (next - start!) * 0.92, pitch: pitch!, loudness: 96 }
})

/** The sounds of `audio/` that nobody speaks. */
export const tunes = (): Record<string, () => Promise<Buffer>> => ({
  ...Object.fromEntries(
    song.instruments.map((name, place) => [`theme_${name}`, () => played(programs[place]!, notes, songEnd)]),
  ),
  applause: () => played(126, [{ start: 0, end: 2200, pitch: 60, loudness: 110 }], 2800),
  disappointed: () =>
    played(
      12,
      [
        { start: 0, end: 300, pitch: 67, loudness: 70 },
        { start: 320, end: 900, pitch: 62, loudness: 60 },
      ],
      1200,
    ),
})

async function played(program: number, notes: Note[], length: number): Promise<Buffer> {
  const folder = mkdtempSync(join(tmpdir(), 'tune-'))
  const [score, sound, finished] = ['tune.mid', 'tune.wav', 'tune.mp3'].map((name) => join(folder, name))
  try {
    writeFileSync(score!, midi(program, notes))
    execFileSync('fluidsynth', ['-ni', '-r', '48000', '-F', sound!, soundfont, score!], { stdio: 'ignore' })
    const samples = evened((await samplesOf(sound!)).subarray(0, (length / 1000) * rate))
    // Of the two, only this program notes how late an MP3 begins: the letters come with their notes.
    const source = ['-f', 'f32le', '-ar', String(rate), '-ac', '1', '-i', '-']
    const fading = ['-af', `afade=out:st=${length / 1000 - 0.15}:d=0.15`]
    execFileSync('ffmpeg', [...source, ...fading, '-b:a', '56k', finished!], {
      input: Buffer.from(samples.buffer),
      stdio: ['pipe', 'ignore', 'ignore'],
    })
    return readFileSync(finished!)
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/** A score of one track in which a tick is a millisecond. */
function midi(program: number, notes: Note[]): Buffer {
  const events = notes
    .flatMap(({ start, end, pitch, loudness }) => [
      { time: start, bytes: [0x90, pitch, loudness] },
      { time: Math.round(end), bytes: [0x80, pitch, 0] },
    ])
    .sort((one, other) => one.time - other.time)
  let now = 0
  const track = [
    [0, 0xff, 0x51, 3, 0x0f, 0x42, 0x40], // a second to the quarter
    [0, 0xc0, program],
    ...events.map(({ time, bytes }) => {
      const wait = time - now
      now = time
      return [0x80 | (wait >> 7), wait & 0x7f, ...bytes]
    }),
    [0, 0xff, 0x2f, 0],
  ].flat()
  const [header, length] = [Buffer.from('MThd\0\0\0\x06\0\0\0\x01\x03\xe8MTrk', 'latin1'), Buffer.alloc(4)]
  length.writeUInt32BE(track.length)
  return Buffer.concat([header, length, Buffer.from(track)])
}
