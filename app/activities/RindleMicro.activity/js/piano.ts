import { keyName } from 'vorla-web/kit/keys'

export interface Key {
  name: string
  /** Above the C. */
  semitones: number
}

export const whiteKeys = [
  { name: 'C', semitones: 0, colour: 'red' },
  { name: 'D', semitones: 2, colour: 'orange' },
  { name: 'E', semitones: 4, colour: 'yellow' },
  { name: 'F', semitones: 5, colour: 'green' },
  { name: 'G', semitones: 7, colour: 'aquamarine' },
  { name: 'A', semitones: 9, colour: 'blue' },
  { name: 'B', semitones: 11, colour: 'purple' },
] as const satisfies readonly (Key & { colour: string })[]

/** From left to right; there is none between E and F. */
export const blackKeys: readonly (Key | null)[] = [
  { name: 'C#', semitones: 1 },
  { name: 'D#', semitones: 3 },
  null,
  { name: 'F#', semitones: 6 },
  { name: 'G#', semitones: 8 },
  { name: 'A#', semitones: 10 },
]

/** What Ctrl and a digit play: a semitone more than the digit alone. */
const raised: readonly (Key | null)[] = blackKeys.map((key) => key ?? whiteKeys[3])

type Press = Pick<KeyboardEvent, 'key' | 'code' | 'ctrlKey'>

export const digitOf = (press: Press): number | null => {
  const name = keyName(press)
  return /^\d$/.test(name) ? Number(name) : null
}

/** The key of the piano that a key of the computer plays. */
export function keyFor(press: Press): Key | null {
  const digit = digitOf(press)
  return (digit && (press.ctrlKey ? raised : whiteKeys)[digit - 1]) || null
}
