import { execFileSync, spawnSync } from 'node:child_process'
import { join } from 'node:path'

/** In seconds. */
const length = 1.7

interface Groove {
  /** How long one sign of the patterns lasts. */
  step: number
  /** When which sample is hit: "x" loud, "o" soft. */
  hits: Record<string, string>
}

/** By the number of the drum kit. */
const grooves: Groove[] = [
  {
    step: 0.15,
    hits: { drum_heavy_kick: 'x..xx...', drum_snare_hard: '..x...x.', drum_cymbal_closed: 'oooooooo' },
  },
  {
    step: 0.12,
    hits: { drum_tom_hi_hard: 'xxx', drum_tom_mid_hard: '...xxx', drum_tom_lo_hard: '......xxx' },
  },
  { step: 0.2, hits: { bd_808: 'x..x..x', elec_hi_snare: '..x...x' } },
  { step: 0.13, hits: { tabla_ghe1: 'x...x...', tabla_na: '.xx..x.x', tabla_tun1: '...x..x.x' } },
  { step: 0.16, hits: { drum_cowbell: 'x.xx.x.xx', drum_bass_soft: 'x...x...x' } },
  { step: 0.4, hits: { drum_roll: 'o', drum_cymbal_hard: '..x' } },
  { step: 0.45, hits: { bd_boom: 'x.x', sn_dolf: '.x.x' } },
  { step: 0.1, hits: { drum_cymbal_closed: 'x.xx.xx.xx.x', drum_cymbal_open: '......x' } },
  { step: 0.11, hits: { bd_haus: 'x...x...x...', hat_zild: '..x...x...x.' } },
  { step: 0.17, hits: { drum_splash_hard: 'x.......', drum_snare_soft: '..xxx.x.x' } },
  { step: 0.09, hits: { elec_blip: 'x..x..x...x..x', bd_chip: 'x...x...x...x' } },
  { step: 0.14, hits: { elec_wood: 'x.x..x.x.x', perc_bell: '....x' } },
]

interface Phrase {
  /** Notes and the seconds at which they are plucked. */
  notes: [note: string, start: number][]
  effects?: string[]
}

const run = (step: number, notes: string): Phrase['notes'] =>
  notes.split(' ').map((note, index) => [note, index * step])
const together = (start: number, notes: string, spread = 0.02): Phrase['notes'] =>
  notes.split(' ').map((note, index) => [note, start + index * spread])

const distorted = ['overdrive', '25', '10']

/** By the number of the guitar. */
const phrases: Phrase[] = [
  { notes: together(0, 'C3 G3 C4 E4 G4 C5', 0.05) },
  {
    notes: [...together(0, 'E2 B2 E3'), ...together(0.3, 'E2 B2 E3'), ...together(0.6, 'G2 D3 G3')],
    effects: distorted,
  },
  { notes: run(0.17, 'C4 D4 E4 F4 G4 A4 B4 C5') },
  { notes: run(0.3, 'E1 G1 A1 B1 E2') },
  { notes: run(0.16, 'A4 C5 D5 D#5 D5 C5 A4 G4'), effects: distorted },
  { notes: run(0.17, 'A5 G5 E5 D5 C5 A4 G4 E4') },
  { notes: run(0.09, 'B4 B4 B4 B4 B4 B4 B4 B4 E5 E5 E5 E5 E5 E5 E5'), effects: ['overdrive', '12', '10'] },
  {
    notes: [0, 0.35, 0.7, 1.05].flatMap((start, index) =>
      together(start, ['E3 B3 E4', 'F3 C4 F4', 'G3 D4 G4', 'F3 C4 F4'][index]!),
    ),
  },
  { notes: run(0.22, 'A1 A2 A1 A2 D2 D3 E2') },
  { notes: together(0, 'A2 E3 A3', 0), effects: [...distorted, 'tremolo', '9', '80'] },
  { notes: run(0.25, 'C6 G5 E6 C6 G6') },
  { notes: run(0.55, 'E4 A3 C4'), effects: ['overdrive', '15', '10', 'bend', '0.1,300,0.3', '0.2,-300,0.3'] },
]

/** All sounds by the names of their files; the samples are those of the package supersonic-scsynth-samples. */
export function sounds(samples: string): Record<string, () => Buffer> {
  const drums = grooves.map((groove, index) => [`drumkit${index + 1}_s`, () => drummed(groove, samples)])
  const guitars = phrases.map((phrase, index) => [`guitar${index + 1}_s`, () => plucked(phrase)])
  return Object.fromEntries([...drums, ...guitars])
}

function drummed({ step, hits }: Groove, samples: string): Buffer {
  const played = Object.entries(hits).flatMap(([sample, pattern]) =>
    [...pattern].flatMap((sign, index) => {
      const volume = { x: 1, o: 0.4 }[sign]
      const file = join(samples, `${sample}.flac`)
      return volume ? [`|sox -v ${volume} ${file} -r 44100 -c 1 -p pad ${(index * step).toFixed(3)}`] : []
    }),
  )
  return mp3(sox(['-m', ...played, ...wav]))
}

function plucked({ notes, effects = [] }: Phrase): Buffer {
  const strings = notes.flatMap(([note]) => ['pluck', note])
  const starts = notes.map(([, start]) => start.toFixed(3))
  return mp3(
    sox([
      '-R',
      '-r',
      '44100',
      '-n',
      ...wav,
      'synth',
      `${length}`,
      ...strings,
      'delay',
      ...starts,
      'remix',
      '-',
      ...effects,
    ]),
  )
}

const wav = ['-b', '24', '-t', 'wav', '-']
const sox = (options: string[], input?: Buffer): Buffer =>
  execFileSync('sox', ['-V1', '-D', ...options], { input, maxBuffer: 1e8 })

/** In LUFS. */
const target = -19

/** Cut to one length, and all equally loud to the ear. */
function mp3(sound: Buffer): Buffer {
  const shape = `gain -n -6 trim 0 ${length} fade 0 ${length} 0.25`.split(' ')
  const cut = sox(['-t', 'wav', '-', ...wav, ...shape], sound)
  const louder = (gain: number) =>
    sox([...'-t wav - -r 32000 -c 1 -C 64 -t mp3 - gain -l'.split(' '), gain.toFixed(1)], cut)
  let gain = target - loudness(cut)
  // What is cut off at the top is missing afterwards.
  for (let round = 0; round < 4; round++) gain += target - loudness(louder(gain))
  return louder(gain)
}

export function loudness(sound: Buffer): number {
  const options = ['-hide_banner', '-i', '-', '-af', 'ebur128', '-f', 'null', '-']
  const { stderr } = spawnSync('ffmpeg', options, { input: sound, encoding: 'utf8', maxBuffer: 1e8 })
  return Number(/Integrated loudness:\s+I:\s+(-?[\d.]+)/.exec(stderr)![1])
}
