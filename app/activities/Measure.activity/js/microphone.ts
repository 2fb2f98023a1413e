import { switchOff, untouched } from 'vorla-web/kit/camera'
import { resampled } from './resampling'
import { bufferSize, sampleRate } from './spectrum'

export interface Microphone {
  /** What it has heard last. */
  listen(): number[]
}

/** Fails when there is none, or when it is not allowed. */
export async function openMicrophone(): Promise<Microphone> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: untouched })
  window.addEventListener('pagehide', () => switchOff(stream))
  const context = new AudioContext()
  const rate = context.sampleRate
  // As long as a buffer at our own rate, or longer: only powers of two are allowed.
  const analyser = new AnalyserNode(context, {
    fftSize: bufferSize * 2 ** Math.ceil(Math.log2(rate / sampleRate)),
  })
  const source = context.createMediaStreamSource(stream)
  source.connect(analyser)
  // Some browsers begin with the first press.
  window.addEventListener('pointerdown', () => void context.resume())
  const samples = new Float32Array(analyser.fftSize)
  return {
    listen() {
      analyser.getFloatTimeDomainData(samples)
      return resampled(samples, rate)
    },
  }
}
