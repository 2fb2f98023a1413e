import { askWorker } from './askworker'
import { base64OfBytes } from './base64'
import type { Task } from './speech-worker'
import { engineVoice } from './voices'

export interface SpeechOptions {
  /** Words a minute: 150 if left out. */
  speed?: number
  /** 0 to 99: 50 if left out. */
  pitch?: number
}

export interface Speech {
  /** Makes the voice ready before the first word is needed, best with a press. */
  loadConfig(): Promise<void>
  /** Chooses the voice: a language code, or a record `{"voice": code}` as voice files hold it. */
  loadVoice(voice: unknown): void
  /** Whether there is a voice for a language code. */
  hasVoice(language: string): boolean
  /** The spoken text as the data address of a sound; "" for an empty text. */
  render(text: string, options?: SpeechOptions): Promise<string>
  /** Says the text in place of the one before; `onEnd` always comes, also when nothing could be said, and `onStart` only with a sound. */
  speak(
    text: string,
    options: SpeechOptions & { language?: string; onStart?: () => void },
    onEnd: () => void,
  ): void
  /** Falls silent, as when the child leaves a screen: what was being said ends at once. */
  stop(): void
}

/** Answers with a WAV file. */
const ask = askWorker<Task, Uint8Array>(
  () => new Worker(new URL('./speech-worker.ts', import.meta.url), { type: 'module' }),
)
let voice = 'en'
/** Ends the text that is being said, or prepared. */
let speaking: (() => void) | null = null
/** One for all texts: after a press has loaded it, Safari lets it speak unasked, too. */
let audio: HTMLAudioElement | null = null
/** Texts are prepared one by one, so that none waits for those that nobody wants to hear any more. */
let preparing: Promise<unknown> = Promise.resolve()

/** The page's one voice. It works without a network, and is fetched with the first word. */
export const speech: Speech = {
  async loadConfig() {
    output()
    await render('.', voice, {}).catch(() => {}) // it is tried again with the first word
  },

  loadVoice(wanted) {
    const code = typeof wanted === 'string' ? wanted : (wanted as { voice?: unknown } | null)?.voice
    voice = engineVoice(String(code)) ?? 'en'
  },

  hasVoice: (language) => engineVoice(language) !== undefined,

  render: (text, options = {}) => render(text, voice, options),

  speak(text, { language, onStart, ...options }, onEnd) {
    if (language) speech.loadVoice(language)
    speech.stop()
    const audio = output()
    audio.onplaying = () => speaking === end && onStart?.()
    const end = () => {
      if (speaking !== end) return
      speaking = null
      audio.pause()
      onEnd()
    }
    speaking = end
    const chosen = voice
    const prepared = preparing.then(() => (speaking === end ? render(text, chosen, options) : ''))
    preparing = prepared.catch(() => {})
    prepared
      .then((sound) => (sound && speaking === end ? played(audio, sound) : undefined))
      .catch((error) => speaking === end && console.error(error))
      .finally(end)
  },

  stop: () => speaking?.(),
}

async function render(text: string, voice: string, { speed = 150, pitch = 50 }: SpeechOptions) {
  if (!text.trim()) return ''
  return `data:audio/wav;base64,${base64OfBytes(await ask({ text, voice, speed, pitch }))}`
}

function output(): HTMLAudioElement {
  audio ??= new Audio()
  if (audio.paused) audio.load()
  return audio
}

function played(audio: HTMLAudioElement, sound: string): Promise<void> {
  audio.src = sound
  return new Promise((resolve, reject) => {
    audio.onended = () => resolve()
    audio.onerror = () => reject(audio.error)
    audio.play().catch(reject)
  })
}
