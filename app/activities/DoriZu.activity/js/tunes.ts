/** Browsers put a moment of silence round what they decode; the loop leaves it out. */
const silence = 0.2

let output: AudioContext | null = null
let playing: AudioBufferSourceNode | null = null
let latest = 0

/** Plays a tune round and round, in place of the one before. */
export async function playTune(name: 'soundtrack' | 'mission_completed' | 'mission_failed'): Promise<void> {
  hush()
  const asked = latest
  const answer = await fetch(`audio/${name}.mp3`)
  const context = (output ??= new AudioContext())
  const buffer = await context.decodeAudioData(await answer.arrayBuffer())
  if (asked !== latest) return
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
