/** From A upwards; they are also the keys of their texts. Octaves are counted from A too: after A4 comes C4. */
export const noteNames = [
  'A',
  'A♯/B♭',
  'B',
  'C',
  'C♯/D♭',
  'D',
  'D♯/E♭',
  'E',
  'F',
  'F♯/G♭',
  'G',
  'G♯/A♭',
] as const
export const octaves = [0, 1, 2, 3, 4, 5, 6, 7, 8] as const

const keysOfPiano = 88
const frequencyOfKey = (key: number) => 27.5 * 2 ** (key / 12)

export const frequencyOf = (note: number, octave: number): number => frequencyOfKey(12 * octave + note)

export interface HeardNote {
  /** Place in `noteNames`. */
  note: number
  octave: number
  /** 0: in tune. −1 and −2: a little and much too low; 1 and 2: too high. */
  off: -2 | -1 | 0 | 1 | 2
}

/** The note of the piano that a frequency comes near to; null for one beyond its keys. */
export function noteOf(frequency: number): HeardNote | null {
  for (let key = 0; key < keysOfPiano; key++) {
    const ratio = frequency / frequencyOfKey(key)
    if (ratio <= 0.97 || ratio >= 1.03) continue
    const off = ratio < 0.98 ? -2 : ratio < 0.99 ? -1 : ratio > 1.02 ? 2 : ratio > 1.01 ? 1 : 0
    return { note: key % 12, octave: Math.floor(key / 12), off }
  }
  return null
}

/** The open strings of an instrument, in hertz, each by its name. */
const strings = {
  guitar: { E1: 82.4069, A2: 110, D2: 146.832, G2: 195.998, B3: 246.942, E3: 329.628 },
  violin: { G2: 195.998, D3: 293.665, A4: 440, E4: 659.255 },
  viola: { C2: 130.813, G2: 195.998, D3: 293.665, A4: 440 },
  cello: { C1: 65.4064, G1: 97.9989, D2: 146.832, A3: 220 },
  bass: { E0: 41.2034, A1: 55, D1: 73.4162, G1: 97.9989 },
  charango: { E3: 329.63, G3: 392, A4: 440, C4: 523.25, E4: 659.26 },
  cavaquinho: { D3: 293.665, G3: 391.995, B4: 493.883, D4: 587.33 },
  ukulele: { C3: 261.626, E3: 329.628, G3: 391.995, A4: 440 },
  sitar: { F2: 174.614, C2: 130.813, G2: 195.998, C1: 65.4064, G3: 391.995, C3: 261.626, C4: 523.251 },
  mandolin: { G2: 195.998, D3: 293.665, A4: 440, E4: 659.255 },
}

export type Instrument = keyof typeof strings
export interface InstrumentString {
  name: string
  frequency: number
}

export const instruments = Object.keys(strings) as Instrument[]
export const stringsOf = (instrument: Instrument): InstrumentString[] =>
  Object.entries(strings[instrument]).map(([name, frequency]) => ({ name, frequency }))
