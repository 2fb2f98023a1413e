import { execFileSync } from 'node:child_process'

/** One channel of sound, from -1 to 1. */
export type Wave = Float32Array

/** Samples in a second. */
export const rate = 48_000

const raw = ['-t', 'f32', '-r', String(rate), '-c', '1']

const sox = (options: string[], input: Buffer | Wave): Buffer =>
  execFileSync('sox', ['-D', '-V1', ...options], {
    input:
      input instanceof Float32Array ? Buffer.from(input.buffer, input.byteOffset, input.byteLength) : input,
    maxBuffer: 1e8,
  })

/** Reads a WAV; the effects are those of sox. */
export const waveOf = (wav: Buffer, ...effects: string[]): Wave =>
  new Float32Array(new Uint8Array(sox(['-t', 'wav', '-', ...raw, '-', ...effects], wav)).buffer)

export const changed = (wave: Wave, ...effects: string[]): Wave =>
  new Float32Array(new Uint8Array(sox([...raw, '-', ...raw, '-', ...effects], wave)).buffer)

/** Cut to what is heard, as loud as all others, and written as an MP3. */
export function finished(wave: Wave, longest = 2): Buffer {
  const whole = trimmed(wave)
  const length = Math.min(whole.length / rate, longest)
  const fade = length < longest ? 0.05 : 0.3
  const faded = changed(whole, 'fade', 'l', '0.002', String(length), String(fade))
  return sox([...raw, '-', '-C', '80', '-t', 'mp3', '-'], evened(faded))
}

/** Without the silence at both ends. */
function trimmed(wave: Wave): Wave {
  const audible = highest(wave) * 0.02
  const heard = (sample: number) => Math.abs(sample) > audible
  const first = Math.max(0, wave.findIndex(heard) - rate / 500)
  return wave.slice(first, wave.findLastIndex(heard) + rate / 50)
}

const highest = (wave: Wave) => wave.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0)

/** The mean square at the loudest moment that every sound is brought to. */
const loudness = 0.012

/** As loud as all others to the ear. The peaks of short knocks are rounded off. */
function evened(wave: Wave): Wave {
  const gain = Math.sqrt(loudness / loudestMoment(asHeard(wave)))
  return wave.map((sample) => rounded(sample * gain))
}

const rounded = (sample: number) => {
  const [straight, most] = [0.6, 0.95]
  const over = Math.abs(sample) - straight
  return over <= 0
    ? sample
    : Math.sign(sample) * (straight + (most - straight) * Math.tanh(over / (most - straight)))
}

/** Over 0.4 seconds, as loudness meters take it. */
function loudestMoment(wave: Wave): number {
  const moment = 0.4 * rate
  let [sum, most] = [0, 0]
  wave.forEach((sample, place) => {
    sum += sample ** 2 - (wave[place - moment] ?? 0) ** 2
    most = Math.max(most, sum / moment)
  })
  return most
}

/** The ear’s weighting of high and low, by ITU-R BS.1770 for 48,000 samples a second. */
const asHeard = (wave: Wave): Wave =>
  filtered(
    filtered(
      wave,
      [1.53512485958697, -2.69169618940638, 1.19839281085285],
      [-1.69065929318241, 0.73248077421585],
    ),
    [1, -2, 1],
    [-1.99004745483398, 0.99007225036621],
  )

type Three = [number, number, number]

/** A filter of second order: weights of the input, then of the output so far. */
export function filtered(wave: Wave, [b0, b1, b2]: Three, [a1, a2]: [number, number]): Wave {
  let [x1, x2, y1, y2] = [0, 0, 0, 0]
  return wave.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2
    ;[x1, x2, y1, y2] = [x, x1, y, y1]
    return y
  })
}
