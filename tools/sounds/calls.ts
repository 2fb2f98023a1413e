import { rate, type Wave } from './wave'

/** A value on its way: parts of the time, from 0 to 1, and what it is then. */
type Course = [time: number, value: number][]

interface Call {
  seconds: number
  /** Of the voice, in hertz. */
  pitch?: Course
  /** How much of it is breath instead of voice, from 0 to 1. */
  breath?: number
  /** What throat and beak make louder: where, how wide (in hertz), how much. */
  resonances: { at: Course; width: number; gain?: number }[]
  loudness?: Course
  /** How often a second it is interrupted, as in a snore. */
  rasp?: number
}

const swell: Course = [
  [0, 0],
  [0.15, 1],
  [0.7, 0.8],
  [1, 0],
]

/** The voice of an animal, or of whatever else blows and buzzes into a tube. */
export function call({
  seconds,
  pitch = [[0, 100]],
  breath = 0,
  resonances,
  loudness = swell,
  rasp,
}: Call): Wave {
  const wave = new Float32Array(Math.round(seconds * rate))
  const noise = chance()
  let [turn, before] = [0, 0]
  const source = wave.map((_, place) => {
    const time = place / wave.length
    turn = (turn + at(pitch, time) / rate) % 1
    // A throat opens slowly and closes at once.
    const voice = turn < 0.6 ? Math.sin((Math.PI * turn) / 0.6) * turn * 3 - 0.7 : -0.7
    const pulse = rasp ? Math.max(0, Math.sin(2 * Math.PI * rasp * time * seconds)) ** 1.5 : 1
    // What leaves the mouth is how fast the air moves on.
    const air = voice * (1 - breath)
    const moved = (air - before) * 8
    before = air
    return (moved + noise() * breath) * pulse * at(loudness, time)
  })
  for (const { at: middle, width, gain = 1 } of resonances) {
    const narrow = Math.exp((-Math.PI * width) / rate)
    let [one, two] = [0, 0]
    source.forEach((sample, place) => {
      const angle = (2 * Math.PI * at(middle, place / wave.length)) / rate
      const fresh = (sample - (source[place - 2] ?? 0)) * (1 - narrow)
      const next = fresh + 2 * narrow * Math.cos(angle) * one - narrow ** 2 * two
      ;[one, two] = [next, one]
      wave[place]! += next * gain
    })
  }
  return wave
}

/** A struck bell: its tones aren’t those of a string. */
export function bell(hertz: number, seconds: number, ring: number): Wave {
  const tones = [
    [1, 1],
    [2.76, 0.5],
    [5.4, 0.25],
  ] as const
  return new Float32Array(Math.round(seconds * rate)).map((_, place) => {
    const time = place / rate
    return tones.reduce(
      (sum, [higher, loud]) =>
        sum + loud * Math.sin(2 * Math.PI * hertz * higher * time) * Math.exp((-time * higher) / ring),
      0,
    )
  })
}

/** Pure tones together, such as a cricket’s. */
export const tone = (hertz: number[], seconds: number): Wave =>
  new Float32Array(Math.round(seconds * rate)).map((_, place, { length }) => {
    const loudness = Math.sin((Math.PI * place) / length)
    return loudness * hertz.reduce((sum, each) => sum + Math.sin((2 * Math.PI * each * place) / rate), 0)
  })

/** Sounds on top of each other, each from its second on. */
export function row(...parts: [start: number, sound: Wave, loudness?: number][]): Wave {
  const ends = parts.map(([start, sound]) => Math.round(start * rate) + sound.length)
  const wave = new Float32Array(Math.max(...ends))
  for (const [start, sound, loudness = 1] of parts) {
    const from = Math.round(start * rate)
    sound.forEach((sample, place) => (wave[from + place]! += sample * loudness))
  }
  return wave
}

/** The same sound again and again. */
export const repeated = (sound: Wave, ...starts: number[]): Wave =>
  row(...starts.map((start): [number, Wave] => [start, sound]))

const at = (course: Course, time: number): number => {
  const next = course.findIndex(([when]) => when >= time)
  if (next < 0) return course.at(-1)![1]
  const [[end, to], [start, from]] = [course[next]!, course[Math.max(0, next - 1)]!]
  return end === start ? to : from + ((to - from) * (time - start)) / (end - start)
}

/** The same noise each time, so that a sound is made anew only when its recipe has changed. */
function chance() {
  let seed = 7
  return () => (seed = (seed * 48271) % 2147483647) / 1073741823.5 - 1
}
