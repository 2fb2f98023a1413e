import { shallowRef } from 'vue'
import { probe } from 'vorla-web/kit/files'
import { soundPlayer } from 'vorla-web/kit/sound'
import { publicFolder } from 'vorla-web/kit/web'
import { context } from './context'

/** A server that keeps its copy small may have no cards: then they come from the public one. */
const base = shallowRef('')
let looked = false

export async function cardIsMissing(): Promise<void> {
  const copy = publicFolder('RovuRurer')
  if (looked || !copy) return
  looked = true
  if (!(await probe('images/cards/_ping.png'))) base.value = copy
}

export const pictureOf = (card: string) => `${base.value}images/cards/${card}.png`

const player = soundPlayer()
let whenDone: (() => void) | undefined
player.onEnded = () => whenDone?.()

/** One sound at a time: whoever is interrupted isn't called back. */
export function play(sound: string, done?: () => void): void {
  whenDone = done
  player.play(`${sound}.mp3`)
}

export const say = (card: string, done?: () => void) =>
  play(`${base.value}audio/${context.language}/cards/${card}`, done)

export const hush = () => player.pause()

/** Again and again, as long as nothing else is played. */
export const playSoundtrack = () => play('audio/popcorn', playSoundtrack)
