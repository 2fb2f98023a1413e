import { quickSounds } from 'vorla-web/kit/quicksounds'

export const sounds = quickSounds('audio/explosion.mp3', 'audio/missed.mp3')

/** Browsers put a moment of silence round what they decode; the loop leaves it out. */
const silence = 0.2

let output: AudioContext | null = null
let playing: AudioBufferSourceNode | null = null
let latest = 0

/** Plays a tune round and round, in place of the one before. */
export async function playTune(name: 'soundtrack' | 'mission_completed' | 'mission_failed'): Promise<void> {
  hush()
  const asked = latest
  const context = (output ??= new AudioContext())
  const buffer = await fetch(`audio/${name}.mp3`)
    .then((answer) => answer.arrayBuffer())
    .then((file) => context.decodeAudioData(file))
    .catch((error: unknown) => console.log('This tune can’t be played:', name, error))
  if (!buffer || asked !== latest) return
  // A tune lasts whole seconds, and its file goes on for half a second more.
  const loopEnd = silence + Math.floor(buffer.duration)
  playing = new AudioBufferSourceNode(context, { buffer, loop: true, loopStart: silence, loopEnd })
  playing.connect(context.destination)
  playing.start()
  // Some browsers are silent until the first press.
  if (context.state === 'suspended')
    window.addEventListener('pointerdown', () => void context.resume(), { once: true })
}

export function hush(): void {
  latest++
  playing?.stop()
  playing = null
}
