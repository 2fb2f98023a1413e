import { describe, expect, it } from 'vitest'
import { firstCrossing } from './drawing'
import { messageOf, withMessage, type Change } from './messages'
import { frequencyOf, instruments, noteNames, noteOf, stringsOf } from './notes'
import { csvOf, newRecording } from './recordings'
import { resampled } from './resampling'
import { fromSaved, toSaved } from './saved'
import { firstScope, inView, withNote, zoomedTo, type Scope } from './scope'
import { bufferSize, loudestTone, sampleRate, spectrumOf } from './spectrum'

const sine = (frequency: number, loud = 0.5, phase = 1, rate = sampleRate, length = bufferSize) =>
  Array.from({ length }, (_, at) => loud * Math.sin((2 * Math.PI * frequency * at) / rate + phase))
const cents = (heard: number, played: number) => 1200 * Math.log2(heard / played)
const heard = (samples: number[]) => loudestTone(spectrumOf(samples), 10_000)

describe('a tuner', () => {
  it('is at most 3 cents off from 110 Hz upwards, and 8 with a bass', () => {
    for (let frequency = 82.4; frequency < 4100; frequency *= 1.03)
      for (const phase of [0, 1, 2.5]) {
        const off = Math.abs(cents(heard(sine(frequency, 0.5, phase))!, frequency))
        expect(off, `${frequency} Hz`).toBeLessThan(frequency < 110 ? 8 : 3)
      }
  })

  it.each([
    [82.4, 'E', 1],
    [110, 'A', 2],
    [440, 'A', 4],
    [1760, 'A', 6],
  ])('names %s Hz, soft and loud', (frequency, name, octave) => {
    for (const loud of [0.003, 0.05, 1])
      expect(noteOf(heard(sine(frequency, loud))!)).toEqual({
        note: noteNames.indexOf(name as 'A'),
        octave,
        off: 0,
      })
  })

  it('hears nothing in silence, nor in the noise of a quiet room', () => {
    const noise = Array.from({ length: bufferSize }, (_, at) => 0.003 * Math.sin(at * at * 12.9898))
    expect(heard(sine(440, 0))).toBeNull()
    expect(heard(noise)).toBeNull()
    expect(heard(noise.map((sample) => sample + 0.1))).toBeNull() // some microphones stand beside zero
  })

  it('says how far off a note is', () => {
    const offs = [0.975, 0.985, 1, 1.015, 1.025].map((part) => noteOf(440 * part)?.off)
    expect(offs).toEqual([-2, -1, 0, 1, 2])
    expect([20, 5000].map(noteOf)).toEqual([null, null])
  })

  it('knows the strings by their notes', () => {
    for (const { name, frequency } of instruments.flatMap(stringsOf)) {
      const string = frequencyOf(noteNames.indexOf(name[0] as 'A'), Number(name[1]))
      expect(Math.abs(cents(string, frequency)), name).toBeLessThan(0.1)
    }
  })
})

describe('a sound from a computer with another rate', () => {
  const tones = (frequency: number, rate: number) => {
    const samples = sine(frequency, 1, 1, rate, bufferSize * Math.max(1, rate / sampleRate))
    return spectrumOf(resampled(Float32Array.from(samples), rate))
  }
  const hundredth = bufferSize / 2 / 100

  it.each([16_000, 44_100, 96_000, 192_000])('has the same tones, at %i Hz', (rate) => {
    for (const frequency of [110, 440, 5000]) {
      const right = spectrumOf(sine(frequency, 1))
      const off = tones(frequency, rate).map((tone, bin) => Math.abs(tone - right[bin]!))
      expect(Math.max(...off), `${frequency} Hz`).toBeLessThan(hundredth)
    }
  })

  it('has no ghosts of tones that are too high', () => {
    expect(Math.max(...tones(30_000, 96_000))).toBeLessThan(hundredth)
  })
})

it('lets a steady tone stand still', () => {
  for (const phase of [0.3, 1, 2, 4, 6]) {
    const samples = sine(440, 0.5, phase)
    const turn = ((2 * Math.PI * 440 * firstCrossing(samples, 'rising')) / sampleRate + phase) / (2 * Math.PI)
    expect(turn - Math.round(turn)).toBeCloseTo(0, 3)
  }
  expect(firstCrossing([1, 2, 3], 'rising')).toBe(0)
  expect(firstCrossing([1, 1, -1], 'falling')).toBe(1.5)
})

it('zooms within its bounds', () => {
  expect(zoomedTo(firstScope, 0).timeDivision).toBe(0.00005)
  expect(zoomedTo(inView(firstScope, 'frequency'), 2000).toneDivision).toBe(1000)
  expect(withNote(firstScope, { note: 3 }).tuning).toBe('523.251')
})

const changed: Scope = {
  view: 'frequency',
  timeDivision: 0.0002,
  toneDivision: 250,
  amplitude: 3,
  upsideDown: true,
  edge: 2,
  interval: 30,
  instrument: 'guitar',
  string: 2,
  harmonics: true,
  note: 5,
  octave: 2,
  line: true,
  tuning: '146.8',
}

describe('what is kept', () => {
  it('comes back as it was, also as text', () => {
    const saved = {
      scope: changed,
      live: false,
      samples: sine(440).map((x) => Number(x.toFixed(5))),
      recordings: [],
    }
    const entry = JSON.parse(JSON.stringify(toSaved(saved, 1000)))
    expect(fromSaved(entry)).toEqual(saved)
    expect(entry.freqDomainData).toHaveLength(bufferSize)
    expect(Math.max(...entry.freqDomainData)).toBe(100)
    expect(entry.existing_instrument_settings).toMatchObject({ note_name: 'D2', note_freq: 146.832 })
  })

  it('is the usual where it can’t be', () => {
    const entry = {
      ...toSaved({ scope: firstScope, live: true, samples: null, recordings: [] }, 1000),
      time_div: -1,
    }
    const broken = { ...entry, trigEdge: 7, log_interval: 0, log_data: [{ mode: 'x' }], timeDomainData: [1] }
    expect(fromSaved(broken)).toEqual({ scope: firstScope, live: true, samples: null, recordings: [] })
    expect(() => fromSaved(null)).toThrow()
  })
})

it('tells others each change', () => {
  const kinds: Change[] = [
    'UpdateTimeOrFreq',
    'UpdateZoomSettings',
    'UpdateAmplitude',
    'UpdateWaveformInversion',
    'UpdateTriggeringEdge',
    'UpdateLogInterval',
    'UpdateInstrument',
    'UpdateTuningLineDisplay',
  ]
  const told = kinds.reduce((scope, kind) => {
    const { action, data } = JSON.parse(JSON.stringify(messageOf(kind, changed)))
    return withMessage(scope, action, data)
  }, firstScope)
  expect(told).toEqual(changed)
  for (const kind of [...kinds, 'toString'])
    expect(withMessage(changed, kind, { instrument_name: 'drum' }).amplitude).toBe(3)
})

it('writes recordings as a table', () => {
  const begun = newRecording(firstScope, new Date(2024, 2, 5, 9, 4, 7))
  const names = { session: 'Session', mode: 'Mode', date: 'Date', interval: 'Interval', value: 'Value' }
  expect(csvOf([{ ...begun, data: ['0.12', '0.30'] }, begun], names).split('\n')).toEqual([
    'Session;Mode;Date;Interval;S.No;Value',
    '1;Time;2024-3-5 9:4:7;0.1;0;0.12',
    '1;Time;2024-3-5 9:4:7;0.1;1;0.30',
    '2;Time;2024-3-5 9:4:7;0.1;0;-',
    '',
  ])
})
