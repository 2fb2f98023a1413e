import { call } from '../sounds/calls'
import { noises } from '../sounds/noises'
import { mp3, played, type Note } from '../sounds/score'
import { finished, rate } from '../sounds/wave'

const programs = { marimba: 12, plucked: 45, clarinet: 71, applause: 126 }
type Instrument = keyof typeof programs

/** A quaver, in milliseconds. */
const step = 190

/** The galop from Offenbach's "Orpheus in the Underworld": semitones above C, with their lengths in quavers. */
const galop = '0:4 2 5 4 2 7:2 7:2 7 9 4 5 2:2 2:2 2 5 4 2 0 12 11 9 7 5 4 2'.split(' ').map((sign) => {
  const [above, steps = '1'] = sign.split(':')
  return { pitch: 60 + Number(above), steps: Number(steps) }
})

/** What is below, a bass and a chord in turn, half a bar each. */
const harmony = 'CCGG' + 'CCCC' + 'GGGG' + 'CCGG'
const chords = { C: [48, 64, 67], G: [43, 62, 65] }

function melody(instrument: Instrument, higher: number, loudness: number): Note[] {
  let now = 0
  return galop.map(({ pitch, steps }) => {
    const start = now
    now += steps * step
    return note(instrument, pitch + higher, start, steps * step * 0.85, loudness)
  })
}

const note = (
  instrument: Instrument,
  pitch: number,
  start: number,
  length: number,
  loudness: number,
): Note => ({
  start,
  end: start + length,
  pitch,
  loudness,
  program: programs[instrument],
})

const below = (higher: number): Note[] =>
  [...harmony].flatMap((name, place) => {
    const [bass, ...chord] = chords[name as keyof typeof chords]
    const start = place * 2 * step
    return [
      note('plucked', bass! + higher, start, step, 84),
      ...chord.map((pitch) => note('plucked', pitch + higher, start + step, step * 0.6, 52)),
    ]
  })

const length = galop.reduce((sum, { steps }) => sum + steps * step, 0)
const later = (notes: Note[], turn: number) =>
  notes.map((each) => ({ ...each, start: each.start + turn * length, end: each.end + turn * length }))

/** Each time round it is played by somebody else; the third time from a fourth higher. */
const rounds: Note[][] = [
  [...melody('marimba', 12, 84), ...below(0)],
  [...melody('clarinet', 12, 66), ...below(0)],
  [...melody('marimba', 17, 84), ...below(5)],
  [...melody('clarinet', 12, 62), ...melody('marimba', 24, 76), ...below(0)],
]

const short = (notes: Note[], seconds: number) => mp3(played(notes, seconds), -6, 'fade', 0, seconds, 0.4)

/** By the names of their files in `audio/`. */
export const sounds: Record<string, () => Buffer> = {
  popcorn: () => mp3(played(rounds.flatMap(later), (rounds.length * length) / 1000), -15),
  applause: () => short([note('applause', 60, 0, 1100, 90)], 1.4),
  // It falls a little, and gets up again.
  disappointed: () =>
    short(
      [67, 64, 60, 64].map((pitch, at) => note('marimba', pitch, at * 170, 350, 80)),
      1.1,
    ),
  frog: () => finished(noises['frogs']!().slice(0, 0.3 * rate)),
  flies: () =>
    finished(
      call({
        seconds: 0.7,
        pitch: [
          [0, 190],
          [0.4, 235],
          [1, 175],
        ],
        breath: 0.05,
        resonances: [
          { at: [[0, 700]], width: 300 },
          { at: [[0, 2100]], width: 500, gain: 0.6 },
        ],
      }),
    ),
  snake: () =>
    finished(
      call({
        seconds: 0.8,
        breath: 1,
        resonances: [
          {
            at: [
              [0, 4800],
              [1, 6200],
            ],
            width: 1800,
          },
        ],
      }),
    ),
}
