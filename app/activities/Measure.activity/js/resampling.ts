import { bufferSize, sampleRate } from './spectrum'

/** How many samples on each side count: with fewer, high tones lose strength and get ghosts. */
const reach = 8
const steps = 1000
const wave = (x: number) => (x ? Math.sin(Math.PI * x) / (Math.PI * x) : 1)
/** How much a sample counts, by its distance in steps: a wave that fades out. */
const weights = Float32Array.from(
  { length: reach * steps + 1 },
  (_, at) => wave(at / steps) * wave(at / steps / reach),
)

/** The beginning of a sound of another rate as it is at ours. Firefox changes no microphone's rate itself. */
export function resampled(samples: Float32Array, rate: number): number[] {
  if (rate === sampleRate) return Array.from(samples)
  const step = rate / sampleRate
  // Spread over more samples, the weights leave out the tones that are too high for our rate.
  const spread = Math.max(1, step)
  return Array.from({ length: bufferSize }, (_, place) => {
    const middle = place * step + reach * spread
    const last = Math.min(samples.length - 1, Math.floor(middle + reach * spread))
    let sum = 0
    for (let at = Math.ceil(middle - reach * spread); at <= last; at++)
      sum += samples[at]! * weights[Math.floor((Math.abs(at - middle) * steps) / spread)]!
    return sum / spread
  })
}
