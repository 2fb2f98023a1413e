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
  /** Where the sound font keeps more instruments under the same numbers. */
  bank?: number
}

/** For `bank`: each pitch is a drum of its own. */
export const drums = 128
const drumChannel = 9

const soundfont = '/usr/share/sounds/sf3/MuseScore_General_Lite.sf3'

/** Plays notes into a WAV of so many seconds. Needs the Debian packages fluidsynth and musescore-general-soundfont-small. */
export function played(notes: Note[], length: number, font = soundfont): Buffer {
  const folder = mkdtempSync(join(tmpdir(), 'score-'))
  try {
    const [score, sound] = [join(folder, 'score.mid'), join(folder, 'score.wav')]
    writeFileSync(score, midi(notes))
    execFileSync('fluidsynth', ['-ni', '-r', '48000', '-F', sound, font, score], { stdio: 'ignore' })
    return execFileSync('sox', ['-V1', sound, '-t', 'wav', '-', 'trim', '0', String(length)], {
      maxBuffer: 1e8,
    })
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/** Writes a WAV as a small MP3 after the effects of sox; its highest peak is given in decibels. */
export const mp3 = (wav: Buffer, peak: number, ...effects: (string | number)[]): Buffer =>
  execFileSync(
    'sox',
    [...'-D -V1 -t wav - -r 32000 -c 1 -C 64 -t mp3 -'.split(' '), ...effects.map(String), 'norm', `${peak}`],
    { input: wav, maxBuffer: 1e8 },
  )

/** A score of one track in which a tick is a millisecond. Up to 15 instruments sound at the same time. */
function midi(notes: Note[]): Buffer {
  const instruments = [...new Set(notes.filter(({ bank }) => bank !== drums).map(nameOf))]
  const channelOf = (note: Note) => {
    const channel = instruments.indexOf(nameOf(note)) % 15
    return note.bank === drums ? drumChannel : channel < drumChannel ? channel : channel + 1
  }
  const events = notes
    .flatMap((note) => {
      const { start, end, pitch, loudness, program, bank = 0 } = note
      const channel = channelOf(note)
      const instrument = [...(bank === drums ? [] : [0xb0 + channel, 0, bank, 0]), 0xc0 + channel, program, 0]
      return [
        { time: Math.round(start), bytes: [...instrument, 0x90 + channel, pitch, loudness] },
        { time: Math.round(end), bytes: [0x80 + channel, pitch, 0] },
      ]
    })
    .sort((one, other) => one.time - other.time)
  let now = 0
  const track = [
    [0, 0xff, 0x51, 3, 0x0f, 0x42, 0x40], // a second to the quarter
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

const nameOf = ({ program, bank = 0 }: Note) => `${bank}:${program}`
