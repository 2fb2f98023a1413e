export interface Tone {
  /** Higher or lower than recorded, in semitones; the sound gets shorter or longer with it. */
  semitones?: number
  /** 0 to 1; 1 if left out. */
  loudness?: number
}

export interface QuickSounds {
  /** Makes sounds ready before they are needed; one that can't be had stays silent. */
  load(...addresses: string[]): Promise<void>
  /** Plays at once, over whatever is playing. */
  play(address: string, tone?: Tone): void
  /** Ends all that is playing. */
  hush(): void
}

interface Sound {
  samples: AudioBuffer
  /** Seconds of silence that the file begins with. */
  silence: number
}

/** A sound that comes later than this after its press only puzzles. */
const tooLate = 1000

/** Short sounds of a game or an instrument; for spoken words and music there is `kit/sound`. */
export function quickSounds(...addresses: string[]): QuickSounds {
  const sounds = new Map<string, Promise<Sound | null>>()
  const ready = new Map<string, Sound>()
  const playing = new Set<AudioBufferSourceNode>()
  let opened: AudioContext | null = null
  const output = () => (opened ??= new AudioContext({ latencyHint: 'interactive' }))

  function load(address: string) {
    const sound = sounds.get(address) ?? soundOf(address)
    sounds.set(address, sound)
    return sound.then((sound) => {
      if (sound) ready.set(address, sound)
      return sound
    })
  }

  function begin({ samples: buffer, silence }: Sound, { semitones = 0, loudness = 1 }: Tone) {
    const source = new AudioBufferSourceNode(output(), { buffer, playbackRate: 2 ** (semitones / 12) })
    source.connect(new GainNode(output(), { gain: loudness })).connect(output().destination)
    source.onended = () => playing.delete(source)
    playing.add(source)
    source.start(0, silence)
  }

  // To open the first output takes the browser up to a second, so neither the page nor a press waits for it.
  ;(window.requestIdleCallback ?? setTimeout)(output)
  addresses.forEach(load)
  return {
    async load(...addresses) {
      await Promise.all(addresses.map(load))
    },
    play(address, tone = {}) {
      const sound = ready.get(address)
      if (sound && output().state === 'running') return begin(sound, tone)
      // It waits for its file, or for the child's first press: browsers are silent before that.
      const asked = performance.now()
      void Promise.all([load(address), output().resume()]).then(([sound]) => {
        if (sound && performance.now() - asked < tooLate) begin(sound, tone)
      })
    },
    hush() {
      for (const source of playing) source.stop()
    },
  }
}

/** Decodes without an output. */
async function soundOf(address: string): Promise<Sound | null> {
  try {
    const answer = await fetch(address)
    if (!answer.ok) throw new Error(answer.statusText)
    const samples = await new OfflineAudioContext(1, 1, 48_000).decodeAudioData(await answer.arrayBuffer())
    return { samples, silence: silenceBefore(samples) }
  } catch (error) {
    console.log('This sound can’t be played:', address, error)
    return null
  }
}

function silenceBefore(samples: AudioBuffer): number {
  const first = samples.getChannelData(0).findIndex((sample) => Math.abs(sample) > 0.01)
  return Math.max(0, first) / samples.sampleRate
}
