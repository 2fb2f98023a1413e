import { shallowRef } from 'vue'
import { soundPlayer } from 'vorla-web/kit/sound'

const player = soundPlayer()
/** What has no recording is over after a moment. */
const moment = 800

let whenDone: (() => void) | undefined
let waiting = 0

/** The sound on the air, by its path without ".mp3". */
export const playing = shallowRef<string | null>(null)

/** One sound at a time: whoever is interrupted isn't called back. */
export function play(sound: string | null, done?: () => void): void {
  hush()
  whenDone = done
  playing.value = sound
  if (sound) player.play(`${sound}.mp3`)
  else waiting = window.setTimeout(end, moment)
}

export function hush(): void {
  clearTimeout(waiting)
  whenDone = undefined
  playing.value = null
  player.pause()
}

/** Milliseconds since the sound began. */
export const timePlayed = () => player.time

function end() {
  playing.value = null
  whenDone?.()
}

player.onEnded = end
