/*
 * Makes the sounds of animals, people and things, each as a wave and from one of several sources:
 * recordings of a game, effects and drums of sound fonts, a speech program, or calls and bells
 * computed from numbers. The helpers wrap one source or one kind of voice each, and row and
 * repeated put their waves in time. The table at the end joins a name to its recipe, which runs
 * when it is called.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { bell, call, repeated, row, tone } from './calls'
import { drummed } from './instruments'
import { played } from './score'
import { changed, waveOf, type Wave } from './wave'

// Animals, people, and what is heard in a house and on a street.

/** One of the noises recorded for a game of transport; each begins with its name and licence. */
function recorded(name: string, ...effects: string[]): Wave {
  // The file starts with an index of 8 bytes per sound, its start and its length, both
  // little-endian.
  const file = readFileSync('/usr/share/games/openttd/baseset/opensfx/opensfx.cat')
  const number = (place: number) => file.readUInt32LE(place) & 0x7fffffff // the first bit is a mark
  // The first sound follows right after the index, so its start is also the size of the index: 80
  // would mean 10 entries.
  const count = number(0) / 8
  for (let entry = 0; entry < count; entry++) {
    const [start, length] = [number(entry * 8), number(entry * 8 + 4)]
    // A byte at the start holds the length of the description. With a start of 100 and a byte of
    // 20, the text fills 101 to 120 and the sound begins at 121.
    const sound = start + 1 + file[start]!
    const about = file.toString('latin1', start + 1, sound)
    // The closing quote belongs to the comparison, so a name doesn't match a longer one that
    // begins with it.
    if (!about.startsWith(`"${name}"`)) continue
    if (about.includes('ShareAlike')) throw new Error(`The licence of "${name}" asks for more than a name`)
    return waveOf(file.subarray(sound, sound + length), ...effects)
  }
  throw new Error(`There is no noise "${name}"`)
}

/** A noise from a sound font, which keeps them in banks under the numbers of instruments; without its first seconds. */
function effect(bank: number, program: number, skipped = 0): Wave {
  // What is skipped is added to the note and to the recording, so 2.2 seconds are left: for 1.3
  // skipped, the note lasts 3200 ms and 3.5 seconds are played.
  const end = 1900 + skipped * 1000
  const note = { start: 0, end, pitch: 60, loudness: 110, program, bank }
  const wav = played([note], 2.2 + skipped, '/usr/share/sounds/sf2/FluidR3_GS.sf2')
  return waveOf(wav, 'trim', String(skipped))
}

/** Spoken slowly, and so many cents higher. */
function said(text: string, voice: 'slt' | 'rms', cents: number): Wave {
  // The speech goes through a file in a folder of its own, which is read before finally removes
  // it, even when flite fails.
  const folder = mkdtempSync(join(tmpdir(), 'said-'))
  try {
    const file = join(folder, 'said.wav')
    execFileSync('flite', ['-voice', voice, '--setf', 'duration_stretch=1.7', '-t', text, '-o', file])
    return waveOf(readFileSync(file), 'pitch', String(cents))
  } finally {
    rmSync(folder, { recursive: true })
  }
}

/**
 * The two lower resonances rise and fall again, as a mouth that opens and closes.
 */
const meow = () =>
  call({
    seconds: 0.75,
    pitch: [
      [0, 600],
      [0.15, 710],
      [0.5, 610],
      [0.8, 630],
      [1, 520],
    ],
    breath: 0.04,
    resonances: [
      {
        at: [
          [0, 350],
          [0.2, 700],
          [0.5, 1100],
          [1, 550],
        ],
        width: 120,
        gain: 0.4,
      },
      {
        at: [
          [0, 1200],
          [0.2, 2300],
          [0.55, 2100],
          [1, 1000],
        ],
        width: 200,
        gain: 3,
      },
      { at: [[0, 3600]], width: 300, gain: 2 },
    ],
    loudness: [
      [0, 0],
      [0.1, 0.35],
      [0.3, 1],
      [0.7, 0.8],
      [1, 0],
    ],
  })

/**
 * The pitch peaks at 0.4 of the time, so 0.12 seconds into a cluck of 0.3.
 */
const cluck = (seconds: number, highest: number) =>
  call({
    seconds,
    pitch: [
      [0, 400],
      [0.4, highest],
      [1, 380],
    ],
    breath: 0.1,
    resonances: [
      {
        at: [
          [0, 850],
          [0.4, 1150],
          [1, 900],
        ],
        width: 150,
      },
      { at: [[0, 2400]], width: 300, gain: 0.5 },
    ],
  })

/**
 * The resonances follow from beak: 1400 moves the first from 980 up to 1400 and down to 1190,
 * whatever the pitch is.
 */
const quack = (seconds: number, pitch: number, beak: number) =>
  call({
    seconds,
    pitch: [
      [0, pitch * 1.1],
      [0.3, pitch * 1.15],
      [1, pitch * 0.85],
    ],
    breath: 0.1,
    resonances: [
      {
        at: [
          [0, beak * 0.7],
          [0.3, beak],
          [1, beak * 0.85],
        ],
        width: 130,
      },
      {
        at: [
          [0, beak * 1.3],
          [0.3, beak * 1.57],
          [1, beak * 1.4],
        ],
        width: 180,
      },
      { at: [[0, 3400]], width: 400, gain: 0.4 },
    ],
    loudness: [
      [0, 0],
      [0.08, 1],
      [0.6, 0.8],
      [1, 0],
    ],
  })

/**
 * Mostly breath, broken 38 times a second: about 9 bursts in 0.24 seconds.
 */
const snort = (seconds: number, nose: number) =>
  call({
    seconds,
    pitch: [
      [0, 90],
      [1, 130],
    ],
    breath: 0.7,
    rasp: 38,
    resonances: [
      {
        at: [
          [0, nose],
          [1, nose * 1.35],
        ],
        width: 160,
      },
      { at: [[0, nose * 2.6]], width: 300, gain: 0.5 },
    ],
  })

const croak = () => {
  // The resonances sit on the pitch itself and its octave, which makes it nearly a whistle,
  // chopped by the rasp.
  const half = (seconds: number, hertz: number) =>
    call({
      seconds,
      pitch: [[0, hertz]],
      breath: 0.05,
      rasp: 62,
      resonances: [
        { at: [[0, hertz]], width: 120 },
        { at: [[0, hertz * 2]], width: 200, gain: 1.5 },
      ],
    })
  return row([0, half(0.1, 1000)], [0.13, half(0.13, 1100)])
}

/**
 * All breath and no voice. It starts at full loudness instead of swelling, which gives the hard
 * beginning.
 */
const click = (seconds: number, hertz: number) =>
  call({
    seconds,
    breath: 1,
    resonances: [{ at: [[0, hertz]], width: 900 }],
    loudness: [
      [0, 1],
      [1, 0],
    ],
  })

/** So many strokes a second on a pair of bells. */
const rung = (hertz: number, strokes: number, seconds: number) =>
  row(
    ...Array.from({ length: Math.round(strokes * seconds) }, (_, stroke): [number, Wave] => [
      stroke / strokes,
      bell(stroke % 2 ? hertz * 1.12 : hertz, 0.5, 0.12),
    ]),
  )

/**
 * It settles on 65.4 hertz, a C like the notes of the instruments, while the upper resonances open
 * twice, at a quarter and three quarters of the time.
 */
const drone = () =>
  call({
    seconds: 1.9,
    pitch: [
      [0, 62],
      [0.05, 65.4],
      [1, 65.4],
    ],
    breath: 0.08,
    resonances: [
      { at: [[0, 75]], width: 60 },
      {
        at: [
          [0, 250],
          [0.25, 480],
          [0.5, 260],
          [0.75, 480],
          [1, 260],
        ],
        width: 70,
      },
      {
        at: [
          [0, 900],
          [0.25, 1700],
          [0.5, 800],
          [0.75, 1900],
          [1, 800],
        ],
        width: 110,
        gain: 0.9,
      },
    ],
    loudness: [
      [0, 0],
      [0.05, 1],
      [0.85, 1],
      [1, 0],
    ],
  })

/**
 * Apart from noises, because make.ts adds it for the Exerciser and keeps it out of the database.
 */
export const train = () => recorded('Steam train station departure')

/**
 * The names become those of the files, so renaming one here renames its MP3.
 */
export const noises: Record<string, () => Wave> = {
  bird: () => recorded('Tropical: Bird (1)', 'trim', '1.4'),
  cat: meow,
  chiken: () =>
    row([0, cluck(0.05, 430)], [0.2, cluck(0.05, 430)], [0.4, cluck(0.05, 450)], [0.6, cluck(0.3, 620), 1.3]),
  cow: () => recorded('Cow', 'trim', '0.45'),
  // Four tones of 0.04 seconds make a chirp of 0.205; one starts each 0.34, which leaves 0.135 of
  // silence.
  cricket: () => {
    const chirp = repeated(tone([4800], 0.04), 0, 0.055, 0.11, 0.165)
    return repeated(chirp, 0, 0.34, 0.68, 1.02)
  },
  // The second bark starts while the first still sounds; row adds them up.
  dog: () => repeated(effect(1, 123), 0, 0.45),
  duck: () =>
    row([0, quack(0.22, 150, 1400)], [0.3, quack(0.18, 150, 1400)], [0.55, quack(0.16, 145, 1350), 0.8]),
  duck2: () => row([0, quack(0.3, 185, 1650)]),
  frogs: () => repeated(croak(), 0, 0.45, 0.9),
  horse: () => recorded('Horse'),
  ounk: () => row([0, snort(0.14, 560)], [0.24, snort(0.12, 600)], [0.46, snort(0.24, 640), 1.2]),
  sheep: () => recorded('Sheep'),

  // 31 strokes, in turn at 1450 and 1624 hertz.
  alarm: () => rung(1450, 24, 1.3),
  bubbles: () => effect(5, 122),
  byke: () => row([0, rung(2500, 16, 0.4)], [0.55, rung(2500, 16, 0.4)]),
  camera: () => row([0, click(0.03, 3200)], [0.09, click(0.05, 2100)], [0.16, snort(0.3, 1500), 0.12]),
  car: () => effect(1, 125),
  carhorn: () => recorded('Modern car horn'),
  clang: () => recorded('Building bridge', 'trim', '0', '0.9'),
  cling: () => bell(2093, 1.6, 0.5),
  crash: () => drummed(49, 0),
  // Uneven gaps of 90, 80, 130 and 170 ms, as of dice coming to rest.
  diceinst: () => drummed(85, 0, 90, 170, 300, 470),
  door: () => effect(3, 124),
  plane: () => effect(7, 125, 1.3),
  slap: () => drummed(39, 0),
  water: () => effect(4, 122, 0.4),
  zap: () => effect(2, 127),

  armbone: () => drummed(28, 0, 130, 260, 520),
  babylaugh: () => changed(effect(1, 126), 'pitch', '900'),
  // The second syllable is 500 cents lower, a fall of five semitones.
  babyuhoh: () => row([0, said('uh', 'slt', 1000)], [0.32, said('oh', 'slt', 500)]),
  hey: () => said('hey!', 'slt', 300),
  laugh: () => effect(1, 126),
  ow: () => said('ow!', 'rms', 500),

  didjeridu: drone,
  foghorn: () => recorded('Ship horn'),
  triangle: () => drummed(81, 0),
}
