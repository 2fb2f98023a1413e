import { shallowRef } from 'vue'
import { soundPlayer } from 'vorla-web/kit/sound'
import { speech } from 'vorla-web/kit/speech'
import { addressOf, type Media } from '../exercises'
import { enlarge } from './enlarge'

const player = soundPlayer()
let language = 'en'

/** What is being heard: its loudspeaker shows it. */
export const heard = shallowRef<Media | null>(null)

/** An exercise speaks the language of its author, not that of the child who plays it. */
export function speakIn(code: string): void {
  language = speech.hasVoice(code) ? code : 'en'
}

/** Reads a text aloud, or plays a sound, in place of what was heard before; a film opens above the page. */
export function hear(item: Media): void {
  hush()
  const end = () => heard.value === item && (heard.value = null)
  if (item.type === 'text-to-speech') {
    heard.value = item
    speech.speak(item.data, { language }, end)
  } else if (item.type === 'audio') {
    heard.value = item
    player.onEnded = end
    player.play(addressOf(item.data))
  } else if (item.type === 'video') enlarge(item)
}

export function hush(): void {
  heard.value = null
  speech.stop()
  player.pause()
}
