/*
 * Makes short sound effects and one piece of music as MP3 buffers, each when its function is
 * called. Tunes are written as text, which line turns into timed notes on a running clock; played
 * and mp3 then render and encode them. The splash goes another way: sox synthesises it from noise,
 * without notes.
 */
import { execFileSync } from 'node:child_process'
import { mp3, played, type Note } from '../sounds/score'

const programs = { glockenspiel: 9, marimba: 12, guitar: 24, plucked: 45, whistle: 78, applause: 126 }
type Instrument = keyof typeof programs

/**
 * In milliseconds: about 517, at 116 beats a minute.
 */
const beat = 60_000 / 116

/** Such as "C5 E5:2 - G5": notes one after the other, each a half beat long or as many as it says; "-" is silence. */
function line(instrument: Instrument, loudness: number, written: string, length = beat / 2): Note[] {
  let start = 0
  return written
    .trim()
    .split(/\s+/)
    .flatMap((sign) => {
      const [names = '', count = '1'] = sign.split(':')
      const begin = start
      // The clock moves on before a rest is dropped, so silence still takes its time. With a
      // length of 100, "C5 - E5:2" gives C5 from 0 to 90 and E5 from 200 to 380.
      start += length * Number(count)
      if (names === '-') return []
      return names.split('+').map((name) => ({
        start: begin,
        end: begin + (start - begin) * 0.9,
        pitch: pitchOf(name),
        loudness,
        program: programs[instrument],
      }))
    })
}

/** "C4" is 60. */
function pitchOf(name: string): number {
  const [, letter, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(name)!
  // The place of a letter in the string is its semitone above C, the gaps being the sharps: A is
  // at 9, so A4 is 12 × 5 + 9 = 69.
  return 12 * (Number(octave) + 1) + 'C D EF G A B'.indexOf(letter!) + (sharp ? 1 : 0)
}

const melody = `
  G5 E5 C5 E5 G5:2 A5:2    A5 F5 C5 F5 A5:2 G5:2    F5 D5 B4 D5 F5:2 A5:2   G5:3 E5 C5:2 -:2
  E5 A5 A5 B5 C6:2 A5:2    F5 A5 A5 G5 F5:2 A5:2    G5 F5 E5 D5 B4:2 D5:2   C5:3 E5 C5:2 -:2
  C6 - G5 E5 C5:2 E5:2     A5 - F5 C5 A4:2 C5:2     G5 - E5 C5 E5:2 G5:2    F5 E5 D5 E5 D5:2 G4:2
  E5 A5 A5 B5 C6:2 A5:2    F5 A5 D6 C6 A5:2 F5:2    G5 A5 G5 F5 D5:2 B4:2   C5 D5 E5 G5 C6:2 -:2`

const chords = {
  C: ['C3', 'G3', 'E4+G4'],
  F: ['F3', 'C3', 'F4+A4'],
  G: ['G3', 'D3', 'D4+F4'],
  A: ['A3', 'E3', 'C4+E4'],
  D: ['D3', 'A3', 'D4+F4'],
}
/**
 * One letter for each of the 16 bars of the melody. A bar has to fill 8 half beats in melody,
 * guitar and bass alike, or they drift apart.
 */
const harmony = [...'CFGCAFGCCFCGADGC'] as (keyof typeof chords)[]
const bars = (draw: (chord: string[]) => string) => harmony.map((name) => draw(chords[name])).join(' ')

/**
 * With -R, sox draws the same random noise on each run.
 */
const noise = (...effects: string[]): Buffer =>
  execFileSync('sox', ['-V1', '-R', '-n', '-r', '32000', '-c', '1', '-t', 'wav', '-', ...effects])

/** By the names of their files; the music is softest, since it goes on and on. */
export const sounds: Record<string, () => Buffer> = {
  menu: () => mp3(played(line('marimba', 90, 'G5 C6', 70), 0.6), -7, 'fade', '0', '0.6', '0.2'),
  money: () => mp3(played(line('glockenspiel', 100, 'E6 A6:3', 80), 0.9), -7, 'fade', '0', '0.9', '0.4'),
  aplauso: () => mp3(played(line('applause', 100, 'C4', 1800), 2), -8, 'fade', '0.05', '2', '0.9'),
  splash: () =>
    mp3(
      noise(...'synth 0.9 pinknoise lowpass 2400 highpass 250 fade l 0.01 0.9 0.8 tremolo 17 45'.split(' ')),
      -7,
    ),
  menumusic22: () =>
    mp3(
      played(
        [
          ...line('whistle', 62, melody),
          ...line(
            'guitar',
            62,
            bars(([, , high]) => `-:2 ${high}:2 -:2 ${high}:2`),
          ),
          ...line(
            'plucked',
            78,
            bars(([root, fifth]) => `${root}:4 ${fifth}:4`),
          ),
        ],
        (harmony.length * 4 * beat) / 1000,
      ),
      -16,
    ),
}
