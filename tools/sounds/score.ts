import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

/** In milliseconds, and in the numbers of MIDI. */
export interface Note {
  start: number
  end: number
  pitch: number
  /** 1 to 127. */
  loudness: number
  /** The instrument, counted from 0. */
  program: number
}

const soundfont = '/usr/share/sounds/sf3/MuseScore_General_Lite.sf3'

/** Plays notes into a WAV of so many seconds. Needs the Debian packages fluidsynth and musescore-general-soundfont-small. */
export function played(notes: Note[], length: number): Buffer {
  const folder = mkdtempSync(join(tmpdir(), 'score-'))
  try {
    const [score, sound] = [join(folder, 'score.mid'), join(folder, 'score.wav')]
    writeFileSync(score, midi(notes))
    execFileSync('fluidsynth', ['-ni', '-r', '48000', '-F', sound, soundfont, score], { stdio: 'ignore' })
    return execFileSync('sox', ['-V1', sound, '-t', 'wav', '-', 'trim', '0', String(length)], {
      maxBuffer: 1e8,
    })
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/** A score of one track in which a tick is a millisecond. Each instrument has a channel of its own. */
function midi(notes: Note[]): Buffer {
  const programs = [...new Set(notes.map(({ program }) => program))]
  const events = notes
    .flatMap(({ start, end, pitch, loudness, program }) => {
      const channel = programs.indexOf(program)
      return [
        { time: Math.round(start), bytes: [0x90 + channel, pitch, loudness] },
        { time: Math.round(end), bytes: [0x80 + channel, pitch, 0] },
      ]
    })
    .sort((one, other) => one.time - other.time)
  let now = 0
  const track = [
    [0, 0xff, 0x51, 3, 0x0f, 0x42, 0x40], // a second to the quarter
    ...programs.map((program, channel) => [0, 0xc0 + channel, program]),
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
