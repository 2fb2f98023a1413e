import { fields, isRecord } from 'vorla-web/kit/checks'
import {
  readAmplitude,
  readEdge,
  readInstrument,
  readInterval,
  readNote,
  readOctave,
  readString,
  readTuning,
  readZoom,
  savedString,
} from './saved'
import { inView, withNote, type Scope } from './scope'

interface Message {
  /** What travels when a child has changed it. */
  data(scope: Scope): unknown
  /** The settings with what another child has changed; as they were when it can't be. */
  take(scope: Scope, data: unknown): Scope
}

/** Each kind of change by the name under which it travels. */
const messages = {
  UpdateTimeOrFreq: {
    data: ({ view }) => view === 'time',
    take: (scope, isTime) => inView(scope, isTime ? 'time' : 'frequency'),
  },
  UpdateZoomSettings: {
    data: ({ timeDivision, toneDivision }) => ({ time_div: timeDivision, freq_div: toneDivision }),
    take: (scope, data) => ({ ...scope, ...readZoom(fields(data)) }),
  },
  UpdateAmplitude: {
    data: ({ amplitude }) => String(amplitude),
    take: (scope, data) => ({ ...scope, ...readAmplitude(data) }),
  },
  UpdateWaveformInversion: {
    data: ({ upsideDown }) => upsideDown,
    take: (scope, data) => ({ ...scope, upsideDown: data === true }),
  },
  UpdateTriggeringEdge: {
    data: ({ edge }) => edge,
    take: (scope, data) => ({ ...scope, ...readEdge(data) }),
  },
  UpdateLogInterval: {
    data: ({ interval }) => interval,
    take: (scope, data) => ({ ...scope, ...readInterval(data) }),
  },
  UpdateInstrument: {
    data: (scope) => {
      const { note_index: note_idx, ...string } = savedString(scope)
      return {
        instrument_name: scope.instrument,
        freq_input_note_index: scope.note,
        freq_input_octave: scope.octave,
        note_idx,
        ...string,
        show_harmonics: scope.harmonics,
      }
    },
    take: (scope, data) => {
      if (!isRecord(data)) return scope
      return { ...scope, ...readInstrument(data), harmonics: data.show_harmonics === true }
    },
  },
  UpdateNoteForNone: {
    data: ({ note }) => note,
    take: (scope, data) => (scope.instrument === 'none' ? withNote(scope, readNote(data)) : scope),
  },
  UpdateOctave: {
    data: ({ octave }) => octave,
    take: (scope, data) => withNote(scope, readOctave(data)),
  },
  UpdateNoteForNotNone: {
    data: (scope) => {
      const { note_index: note_idx, ...string } = savedString(scope)
      return { note_idx, ...string }
    },
    take: (scope, data) =>
      scope.instrument === 'none'
        ? scope
        : { ...scope, ...readString(scope.instrument, fields(data).note_idx) },
  },
  UpdateHarmonics: {
    data: ({ harmonics }) => harmonics,
    take: (scope, data) => ({ ...scope, harmonics: data === true }),
  },
  UpdateTuningFrequency: {
    data: ({ tuning }) => tuning,
    take: (scope, data) => ({ ...scope, ...readTuning(data) }),
  },
  UpdateTuningLineDisplay: {
    data: ({ line, tuning }) => ({ show_tuning_line: line, tuning_freq_value: tuning }),
    take: (scope, data) => {
      const { show_tuning_line: line, tuning_freq_value: tuning } = fields(data)
      return { ...scope, line: line === true, ...readTuning(tuning) }
    },
  },
} satisfies Record<string, Message>

export type Change = keyof typeof messages

export const messageOf = (action: Change, scope: Scope) => ({ action, data: messages[action].data(scope) })

export const withMessage = (scope: Scope, action: unknown, data: unknown): Scope =>
  Object.hasOwn(messages, String(action)) ? messages[action as Change].take(scope, data) : scope
