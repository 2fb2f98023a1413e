import { plainNumbers } from 'vorla-web/kit/digits'
import { frequencyOf, stringsOf, type Instrument } from './notes'

/** What a child has set; others who measure with her see the same. */
export interface Scope {
  /** The sound as it moves, or the tones that are in it. */
  view: 'time' | 'frequency'
  /** What a square of the grid is wide: seconds, and hertz. */
  timeDivision: number
  toneDivision: number
  /** How high the picture is drawn: 1 to 10. */
  amplitude: number
  upsideDown: boolean
  /** Where the picture begins: place in `edges`. */
  edge: number
  /** Seconds from one value of a recording to the next. */
  interval: number
  instrument: Instrument | 'none'
  /** Place of the one string that is marked, or `allStrings`. */
  string: number
  harmonics: boolean
  /** The note to compare with, and whether its line is shown. */
  note: number
  octave: number
  line: boolean
  /** Its frequency as the child may have typed it. */
  tuning: string
}

/** Of the grid, in pixels. */
export const square = 50
export const edges = ['none', 'rising', 'falling'] as const
export const intervals = [0.1, 1, 30, 300] as const
export const allStrings = -1
export const longestTuning = 20

export const firstScope: Scope = {
  view: 'time',
  timeDivision: 0.0005,
  toneDivision: 500,
  amplitude: 10,
  upsideDown: false,
  edge: 0,
  interval: 0.1,
  instrument: 'none',
  string: allStrings,
  harmonics: false,
  note: 0,
  octave: 4,
  line: false,
  tuning: '440.0',
}

/** The slider of each view counts in these steps: hundredths of a millisecond, and hertz. */
export const zooms = {
  time: { least: 5, most: 100, step: 1 },
  frequency: { least: 50, most: 1000, step: 10 },
}

export const zoomOf = ({ view, timeDivision, toneDivision }: Scope): number =>
  view === 'time' ? Math.round(timeDivision * 100_000) : toneDivision

export function zoomedTo(scope: Scope, zoom: number): Scope {
  const { least, most } = zooms[scope.view]
  const within = Math.max(least, Math.min(most, zoom))
  return scope.view === 'time'
    ? { ...scope, timeDivision: within / 100_000 }
    : { ...scope, toneDivision: within }
}

/** As close as all strings of an instrument fit into a width in pixels: otherwise they would be one line. */
export function withStringsApart(scope: Scope, instrument: Instrument, width: number): Scope {
  const highest = Math.max(...stringsOf(instrument).map(({ frequency }) => frequency))
  const { step } = zooms.frequency
  return zoomedTo(scope, Math.ceil((1.2 * highest * square) / width / step) * step)
}

export const withAmplitude = (scope: Scope, amplitude: number): Scope => ({
  ...scope,
  amplitude: Math.max(1, Math.min(10, amplitude)),
})

/** What helps to tune belongs to the tones. */
export const inView = (scope: Scope, view: Scope['view']): Scope =>
  view === 'time' ? { ...scope, view, harmonics: false, line: false } : { ...scope, view }

export const withNote = (
  scope: Scope,
  { note = scope.note, octave = scope.octave }: Partial<Scope>,
): Scope => ({
  ...scope,
  note,
  octave,
  tuning: frequencyOf(note, octave).toFixed(3),
})

/** The frequency to compare with; NaN while there is no number. */
export const tuningOf = ({ tuning }: Scope): number => parseFloat(plainNumbers(tuning).replace(',', '.'))
