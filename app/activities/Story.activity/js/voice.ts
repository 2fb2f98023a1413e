import { computed, ref, shallowRef } from 'vue'
import { switchOff } from 'vorla-web/kit/camera'
import { record } from 'vorla-web/kit/recorder'
import { speech } from 'vorla-web/kit/speech'

/** Speech needs no more: a minute takes less than 200 KB. */
const quality: MediaRecorderOptions = { audioBitsPerSecond: 24_000 }
/** In milliseconds. Who presses twice has said nothing, and keeps what she said before. */
const shortest = 400

/** Also fails where the browser offers none: on pages that come without a certificate. */
const openMicrophone = async () => navigator.mediaDevices.getUserMedia({ audio: true })

/** A recording under way. It belongs to the page on which it was begun. */
interface Take {
  page: number
  stop(): void
  soFar(): string | null
}

/** What a child says to the pages of her story, and hears of them. */
export function useVoice(keep: (page: number, sound: string) => void) {
  const take = shallowRef<Take | null>(null)
  /** The last press on the record button, until the browser has opened the microphone. */
  const asking = shallowRef<symbol | null>(null)
  /** Comes when the last recording is in the story; null when nothing is on its way there. */
  let finishing: Promise<void> | null = null
  const playing = ref<number | null>(null)
  let player: HTMLAudioElement | null = null
  /** Waits where it was stopped for a while. */
  let paused: { page: number; audio: HTMLAudioElement } | null = null
  const reading = ref(false)

  /** Fails without a microphone. */
  async function startRecording(page: number) {
    if (take.value || playing.value !== null) return
    const press = Symbol()
    asking.value = press
    const stream = await openMicrophone().catch((reason: unknown) => {
      if (asking.value === press) asking.value = null
      throw reason
    })
    if (asking.value !== press) return switchOff(stream) // She has gone on meanwhile.
    asking.value = null
    paused = null
    const begun = Date.now()
    const { stop, done, soFar } = record(stream, quality)
    const kept = done
      .then((sound) => {
        if (Date.now() - begun > shortest) keep(page, sound)
      })
      .catch((reason: unknown) => console.error('The recording can’t be kept:', reason))
      .then(() => {
        finishing = null
        if (take.value === mine) take.value = null // Somebody has pulled the plug.
      })
    const mine: Take = {
      page,
      soFar,
      stop() {
        finishing = kept
        stop()
      },
    }
    take.value = mine
  }

  /** What she is saying right now, up to the last second. */
  function heard() {
    const sound = take.value?.soFar()
    return sound ? { page: take.value!.page, sound } : null
  }

  function endRecording() {
    asking.value = null
    take.value?.stop()
    take.value = null
  }

  /** Plays a recording, or stops it for a while. */
  function play(page: number, sound: string) {
    if (take.value) return
    asking.value = null
    const going = playing.value === page && player
    const waiting = paused?.page === page && paused.audio
    stopPlaying()
    if (going) {
      paused = { page, audio: going }
      return
    }
    speech.stop()
    const audio = waiting || new Audio(sound)
    player = audio
    playing.value = page
    const end = () => player === audio && stopPlaying()
    audio.onended = end
    audio.play().catch((reason: unknown) => {
      if (player !== audio) return // stopped before it could begin
      console.error('The recording can’t be heard:', reason)
      end()
    })
  }

  function stopPlaying() {
    player?.pause()
    player = playing.value = paused = null
  }

  /** Reads a text aloud, or falls silent. */
  function read(text: string, language?: string) {
    if (playing.value !== null) return
    if (reading.value) return speech.stop()
    reading.value = true
    speech.speak(text, { language }, () => (reading.value = false))
  }

  /** Another page comes on view. */
  function turn() {
    endRecording()
    speech.stop()
    paused = null
  }

  return {
    recording: computed(() => take.value !== null),
    asking: computed(() => asking.value !== null),
    playing,
    reading,
    startRecording,
    endRecording,
    heard,
    play,
    stopPlaying,
    read,
    turn,
    finishing: () => finishing,
  }
}
