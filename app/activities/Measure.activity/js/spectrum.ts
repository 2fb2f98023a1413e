import FFT from 'fft.js'

/** Samples in a second, and in each look at the sound. */
export const sampleRate = 48_000
export const bufferSize = 4096
/** From one tone of a spectrum to the next. */
export const hertzPerBin = sampleRate / bufferSize

const transform = new FFT(bufferSize)
/** Fades a buffer in and out: cut off hard, a tone would spread over its neighbours. */
const fade = Array.from({ length: bufferSize }, (_, at) => 1 - Math.cos((2 * Math.PI * at) / bufferSize))

/** How strong each tone is, from 0 Hz up to half the sample rate. A full sine has half the buffer's size. */
export function spectrumOf(samples: ArrayLike<number>): number[] {
  const parts = transform.createComplexArray()
  transform.realTransform(
    parts,
    fade.map((factor, at) => factor * (samples[at] ?? 0)),
  )
  return Array.from({ length: bufferSize / 2 + 1 }, (_, bin) =>
    Math.hypot(parts[2 * bin]!, parts[2 * bin + 1]!),
  )
}

/** Weaker than this is silence: a sine of a thousandth. */
const silence = bufferSize / 2 / 1000
/** Below it no instrument plays, but a microphone may hum. */
const lowestBin = 2

/** The frequency of the loudest tone up to `highest` hertz; null in silence. */
export function loudestTone(spectrum: readonly number[], highest: number): number | null {
  const end = Math.min(Math.floor(highest / hertzPerBin), spectrum.length - 2)
  let peak = lowestBin
  for (let bin = lowestBin; bin <= end; bin++) if (spectrum[bin]! > spectrum[peak]!) peak = bin
  if (!(spectrum[peak]! > silence)) return null
  // The top of a parabola through the peak and its neighbours lies between the bins, like the tone.
  const [left, top, right] = [-1, 0, 1].map((step) =>
    Math.log(spectrum[peak + step]! || Number.MIN_VALUE),
  ) as [number, number, number]
  return (peak + (left - right) / (2 * (left - 2 * top + right))) * hertzPerBin
}
