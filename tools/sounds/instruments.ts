import { drums, played } from './score'
import { changed, rate, waveOf, type Wave } from './wave'

interface Instrument {
  program: number
  /** In MIDI, where it isn’t middle C. */
  pitch?: number
  /** How far it is out of tune as it comes, in cents. */
  sharp?: number
}

const programs: Record<string, Instrument> = {
  clavinet: { program: 7 },
  harmonium: { program: 20 },
  harpsichord: { program: 6 },
  piano: { program: 0 },
  rhodes: { program: 4 },
  acguit: { program: 25 },
  banjo: { program: 105 },
  basse: { program: 33 },
  basse2: { program: 32 },
  cello: { program: 42 },
  guit: { program: 24 },
  guit2: { program: 27 },
  guitmute: { program: 28 },
  guitshort: { program: 45 },
  koto: { program: 107 },
  mando: { program: 106 },
  sitar: { program: 104 },
  ukulele: { program: 24, pitch: 72 },
  violin: { program: 40 },
  sarangi: { program: 41 },
  au_pipes: { program: 75 },
  clarinette: { program: 71 },
  flugel: { program: 60 },
  flute: { program: 73 },
  harmonica: { program: 22 },
  ocarina: { program: 79 },
  saxo: { program: 65 },
  saxsoprano: { program: 64 },
  shenai: { program: 111 },
  trumpet: { program: 56 },
  tuba: { program: 58 },
  chimes: { program: 14 },
  templebell: { program: 14, pitch: 48 },
  kalimba: { program: 108 },
  marimba: { program: 12 },
  gam: { program: 114 },
  clang2: { program: 113, sharp: 22 },
  fingercymbals: { program: 112 },
  bottle: { program: 76, sharp: 25 },
  voix: { program: 52 },
}

/** Milliseconds for each. */
const apart = 4000

/** All in one run: the program takes seconds to open its sounds. */
const allNotes = once(() =>
  waveOf(
    played(
      Object.values(programs).map(({ program, pitch = 60 }, place) => {
        const start = place * apart
        return { start, end: start + 1300, pitch, loudness: 100, program }
      }),
      (Object.keys(programs).length * apart) / 1000,
    ),
  ),
)

function note(place: number, sharp = 0): Wave {
  const start = (place * apart * rate) / 1000
  return changed(allNotes().slice(start, start + 2.2 * rate), 'speed', `${-sharp}c`)
}

/** Beats on the drums of that pitch, in milliseconds. */
export const drummed = (pitch: number, ...beats: number[]): Wave =>
  waveOf(
    played(
      beats.map((start) => ({ start, end: start + 500, pitch, loudness: 110, program: 0, bank: drums })),
      2,
    ),
  )

/** One note of each, all of them a C. */
export const instruments: Record<string, () => Wave> = Object.fromEntries(
  Object.entries(programs).map(([name, { sharp }], place) => [name, () => note(place, sharp)]),
)

function once<T>(make: () => T): () => T {
  let made: T | undefined
  return () => (made ??= make())
}
