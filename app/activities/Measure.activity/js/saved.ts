import { fields, isNumber, isText, isWhole, type Fields } from 'vorla-web/kit/checks'
import { instruments, noteNames, octaves, stringsOf, type Instrument } from './notes'
import { isRecording, type Recording } from './recordings'
import {
  allStrings,
  edges,
  firstScope,
  inView,
  intervals,
  longestTuning,
  square,
  zooms,
  type Scope,
} from './scope'
import { bufferSize, hertzPerBin, sampleRate, spectrumOf } from './spectrum'

/** What a journal entry holds, and what who joins gets from the others. */
export interface Saved {
  scope: Scope
  /** False: the picture stands still. */
  live: boolean
  /** The last look at the sound; null if there was none. */
  samples: readonly number[] | null
  recordings: Recording[]
}

/** The end of the scale on which tones are kept and written down. */
export const strongest = 100

const numbers = (count: number, value: (at: number) => number | null, decimals: number) =>
  Array.from({ length: count }, (_, at) => {
    const number = value(at)
    return number === null ? null : Number(number.toFixed(decimals))
  })

export function toSaved({ scope, live, samples, recordings }: Saved, width: number) {
  const squares = width / square
  const spectrum = samples && spectrumOf(samples)
  return {
    time_domain: scope.view === 'time',
    time_div: scope.timeDivision,
    freq_div: scope.toneDivision,
    play: live,
    num_of_samples_time: Math.ceil(scope.timeDivision * squares * sampleRate),
    num_of_samples_freq: (scope.toneDivision * squares) / hertzPerBin,
    timeDomainData: numbers(bufferSize, (at) => samples && samples[at]!, 5),
    freqDomainData: numbers(
      bufferSize,
      (at) => spectrum && Math.min(strongest, spectrum[Math.min(at, bufferSize - at)]!),
      2,
    ),
    amp_slider_val: String(scope.amplitude),
    invert_waveform: scope.upsideDown,
    trigEdge: scope.edge,
    log_data: recordings,
    log_interval: scope.interval,
    instrument_name: scope.instrument,
    existing_instrument_settings: {
      instrument_name: scope.instrument,
      ...savedString(scope),
      freq_input_note_index: scope.note,
      freq_input_octave: scope.octave,
      show_harmonics: scope.harmonics,
      show_tuning_line: scope.line,
      tuning_freq_value: scope.tuning,
    },
  }
}

/** The marked string as entries and messages name it: by place, frequency and name. */
export function savedString({ instrument, string }: Scope) {
  const one = instrument === 'none' ? undefined : stringsOf(instrument)[string]
  return {
    note_index: instrument === 'none' ? -2 : string,
    note_freq: one?.frequency ?? 0,
    note_name: one?.name ?? 'all',
  }
}

/** Throws when it is no state of ours; a single value that can't be is replaced by the usual one. */
export function fromSaved(value: unknown): Saved {
  const saved = fields(value)
  if (typeof saved.time_domain !== 'boolean') throw new Error('No measurement')
  const { timeDomainData: samples, log_data: recordings } = saved
  return {
    scope: readScope(saved),
    live: saved.play !== false,
    samples:
      Array.isArray(samples) &&
      samples.length === bufferSize &&
      samples.every((sample) => isNumber(sample, -100, 100))
        ? samples
        : null,
    recordings: Array.isArray(recordings) ? recordings.filter(isRecording) : [],
  }
}

/** A part of the settings, as far as it is sound. */
type Part = Partial<Scope>

function readScope(saved: Fields): Scope {
  const tuning = fields(saved.existing_instrument_settings)
  const scope = {
    ...firstScope,
    ...readZoom(saved),
    ...readAmplitude(saved.amp_slider_val),
    ...readEdge(saved.trigEdge),
    ...readInterval(saved.log_interval),
    ...readInstrument({ ...tuning, note_idx: tuning.note_index }),
    ...readTuning(tuning.tuning_freq_value),
    upsideDown: saved.invert_waveform === true,
    harmonics: tuning.show_harmonics === true,
    line: tuning.show_tuning_line === true,
  }
  return inView(scope, saved.time_domain ? 'time' : 'frequency')
}

export function readZoom({ time_div, freq_div }: Fields): Part {
  const isTime = isNumber(time_div, zooms.time.least / 100_000, zooms.time.most / 100_000)
  const isTone = isNumber(freq_div, zooms.frequency.least, zooms.frequency.most)
  return { ...(isTime && { timeDivision: time_div }), ...(isTone && { toneDivision: freq_div }) }
}

export function readAmplitude(value: unknown): Part {
  const amplitude = Number(value)
  return isWhole(amplitude, 1, 10) ? { amplitude } : {}
}

export const readEdge = (edge: unknown): Part => (isWhole(edge, 0, edges.length - 1) ? { edge } : {})

export const readInterval = (interval: unknown): Part =>
  intervals.includes(interval as 1) ? { interval: interval as number } : {}

export const readNote = (note: unknown): Part => (isWhole(note, 0, noteNames.length - 1) ? { note } : {})

export const readOctave = (octave: unknown): Part =>
  isWhole(octave, 0, octaves.length - 1) ? { octave } : {}

export const readTuning = (tuning: unknown): Part => (isText(tuning, longestTuning) ? { tuning } : {})

export function readInstrument(value: Fields): Part {
  const { instrument_name: name, note_idx: string } = value
  const notes = { ...readNote(value.freq_input_note_index), ...readOctave(value.freq_input_octave) }
  if (!instruments.includes(name as Instrument)) return { ...notes, instrument: 'none', string: allStrings }
  const instrument = name as Instrument
  return { ...notes, instrument, ...readString(instrument, string) }
}

export const readString = (instrument: Instrument, string: unknown): Part => ({
  string: isWhole(string, 0, stringsOf(instrument).length - 1) ? string : allStrings,
})
