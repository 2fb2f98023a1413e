import { ref, shallowRef } from 'vue'
import { loudness, newRecording, type Recording } from './recordings'
import { strongest } from './saved'
import type { Scope } from './scope'
import { spectrumOf } from './spectrum'

/** All that have ended, oldest first. */
export const finished = shallowRef<Recording[]>([])
export const isRecording = ref(false)

let running: { recording: Recording; metronome: Worker } | null = null

/** With the one that runs: nothing is lost when the page is closed. */
export const allRecordings = (): Recording[] =>
  running ? [...finished.value, { ...running.recording }] : finished.value

/** `listen` gives what is heard at that moment. */
export function startRecording(scope: () => Scope, listen: () => readonly number[] | null): void {
  if (running) return
  const recording = newRecording(scope(), new Date())
  const metronome = new Worker(new URL('./metronome.ts', import.meta.url), { type: 'module' })
  metronome.onmessage = () => {
    const samples = listen()
    if (samples) recording.data.push(valueOf(scope(), samples).toFixed(2))
  }
  metronome.postMessage(recording.interval * 1000)
  running = { recording, metronome }
  isRecording.value = true
}

export function stopRecording(): void {
  if (!running) return
  running.metronome.terminate()
  finished.value = [...finished.value, running.recording]
  running = null
  isRecording.value = false
}

/** How loud it is, or how strong its strongest tone. */
const valueOf = ({ view, amplitude }: Scope, samples: readonly number[]): number =>
  view === 'time'
    ? loudness(samples)
    : Math.min(strongest, Math.max(...spectrumOf(samples))) * (amplitude / 10)
