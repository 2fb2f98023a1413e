import { drums, mp3, played, type Note } from '../sounds/score'

const programs = { celesta: 8, glockenspiel: 9, musicBox: 10, marimba: 12, plucked: 45 }
type Instrument = keyof typeof programs

/** A melody in quavers: names of notes, "-" holds the one before, "." is silence. */
type Line = string

const scale: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 }
/** "c" is the middle one, "C" an octave above, with ' another one higher. */
function pitchOf(name: string): number {
  const letter = name[0]!
  return 60 + scale[letter.toLowerCase()]! + (letter < 'a' ? 12 : 0) + (name.endsWith("'") ? 12 : 0)
}

function melody(line: Line, instrument: Instrument, quaver: number, loudness: number, higher = 0): Note[] {
  const notes: Note[] = []
  line
    .trim()
    .split(/\s+/)
    .forEach((name, place) => {
      const start = place * quaver
      if (name === '-') notes.at(-1)!.end = start + quaver * 0.95
      else if (name !== '.')
        notes.push({
          start,
          end: start + quaver * 0.95,
          pitch: pitchOf(name) + higher,
          loudness,
          program: programs[instrument],
        })
    })
  return notes
}

const chords: Record<string, [bass: number, ...above: number[]]> = {
  C: [48, 64, 67],
  G: [43, 62, 67],
  F: [41, 60, 65],
  A: [45, 60, 64],
  D: [50, 62, 65],
  E: [40, 59, 64],
}

/** A bass and a chord in turn, one letter for each bar of eight quavers. */
const below = (bars: string, quaver: number, loudness: number): Note[] =>
  [...bars].flatMap((name, bar) => {
    const [bass, ...above] = chords[name]!
    const note = (pitch: number, place: number, soft: number): Note => ({
      start: (bar * 8 + place) * quaver,
      end: (bar * 8 + place + 1.5) * quaver,
      pitch,
      loudness: loudness - soft,
      program: programs.plucked,
    })
    return [
      note(bass, 0, 0),
      note(bass + 7, 4, 8),
      ...[2, 6].flatMap((place) => above.map((pitch) => note(pitch, place, 22))),
    ]
  })

/**
 * A tune that goes round for whole seconds. What rings on at its end is heard at its beginning, and the file
 * goes on for half a second: the player can leap back from any moment to the same one.
 */
function round(notes: Note[], seconds: number, peak: number): Buffer {
  const again = notes.map((note) => ({
    ...note,
    start: note.start + seconds * 1000,
    end: note.end + seconds * 1000,
  }))
  const third = notes
    .filter(({ start }) => start < 1000)
    .map((note) => ({ ...note, start: note.start + seconds * 2000, end: note.end + seconds * 2000 }))
  const wav = played([...notes, ...again, ...third], seconds * 2 + 0.5)
  return mp3(wav, peak, 'trim', seconds)
}

const short = (notes: Note[], seconds: number, peak: number) =>
  mp3(played(notes, seconds), peak, 'fade', 0, seconds, seconds / 3)

/** Sixteen bars of two seconds. */
const tune = `
  e - g - C - g -   a - C - a - . .   f - a - C - a -   g - - - . . . .
  e - g - C - g -   a - C - E - . .   D - C - b - a -   g - - - . . . .
  a - a g f - a -   g - g f e - g -   f - f e d - f -   e - - - g - . .
  e - g - C - g -   a - C - E - . .   D - b - g - b -   C - - - . . . .`

const beat = (start: number, pitch: number, loudness: number): Note => ({
  start,
  end: start + 300,
  pitch,
  loudness,
  program: 0,
  bank: drums,
})

/** By the names of their files in `audio/`. */
export const sounds: Record<string, () => Buffer> = {
  soundtrack: () =>
    round([...melody(tune, 'marimba', 250, 74), ...below('CAFGCADGFCDCCAGC', 250, 70)], 32, -12),
  mission_completed: () =>
    round(
      [
        ...melody(
          'C - C C E - G -   E - G - G - . .   F - F F D - F -   E - D - C - . .',
          'marimba',
          250,
          84,
        ),
        ...melody(
          '. . . . . . . .   . . . . . . C E   . . . . . . . .   . . . . . . G E',
          'glockenspiel',
          250,
          58,
          12,
        ),
        ...below('CCGC', 250, 74),
      ],
      8,
      -10,
    ),
  // A lullaby.
  mission_failed: () =>
    round(
      [
        ...melody(
          'g - e - g - e -   a - g - f - - -   f - d - f - d -   g - f - e - - -',
          'musicBox',
          500,
          70,
          12,
        ),
        ...below('CFGC', 500, 56),
      ],
      16,
      -14,
    ),
  // A party popper: a pop, and paper that rains down.
  explosion: () =>
    short(
      [
        beat(0, 39, 90),
        beat(0, 76, 110),
        ...[0, 1, 2, 3].map((place): Note => ({
          start: 40 + place * 45,
          end: 240 + place * 45,
          pitch: [84, 91, 88, 96][place]!,
          loudness: 66 - place * 8,
          program: programs.glockenspiel,
        })),
      ],
      0.6,
      -12,
    ),
  missed: () =>
    short(
      [
        { start: 0, end: 110, pitch: 55, loudness: 84, program: programs.marimba },
        { start: 120, end: 300, pitch: 52, loudness: 76, program: programs.marimba },
      ],
      0.45,
      -14,
    ),
}
