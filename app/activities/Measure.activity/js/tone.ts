import { ref } from 'vue'

/** Whether the tone to tune by is switched on. */
export const sounding = ref(false)

const highest = 20_000
/** Without fading in and out, it would begin and end with a crack. */
const fading = 0.02
let output: AudioContext | null = null
let playing: { source: OscillatorNode; gain: GainNode } | null = null

/** Silent for what is no tone. */
export function startTone(frequency: number): void {
  sounding.value = true
  if (!(frequency >= 0 && frequency <= highest)) return
  output ??= new AudioContext()
  void output.resume()
  const source = new OscillatorNode(output, { frequency })
  const gain = new GainNode(output, { gain: 0 })
  gain.gain.setTargetAtTime(0.4, output.currentTime, fading)
  source.connect(gain).connect(output.destination)
  source.start()
  playing = { source, gain }
}

export function stopTone(): void {
  sounding.value = false
  if (!playing) return
  const now = output!.currentTime
  playing.gain.gain.setTargetAtTime(0, now, fading)
  playing.source.stop(now + 5 * fading)
  playing = null
}
