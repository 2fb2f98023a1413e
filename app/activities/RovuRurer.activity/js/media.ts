import { shallowRef } from 'vue'
import { probe, publicCopy } from 'vorla-web/kit/files'
import { soundPlayer } from 'vorla-web/kit/sound'
import { context } from './context'

/** Where cards and their names lie: "" for beside the page, null until that is known. */
export const database = shallowRef<string | null>(null)

export async function checkMedia(): Promise<void> {
  database.value = (await probe('images/cards/_ping.png')) ? '' : publicCopy
}

export const pictureOf = (card: string) => `${database.value}images/cards/${card}.png`

const player = soundPlayer()
let whenDone: (() => void) | undefined
player.onEnded = () => whenDone?.()

/** One sound at a time: whoever is interrupted isn't called back. */
export function play(sound: string, done?: () => void): void {
  whenDone = done
  player.play(`${sound}.mp3`)
}

export const say = (card: string, done?: () => void) =>
  play(`${database.value}audio/${context.language}/cards/${card}`, done)

export const hush = () => player.pause()

/** Again and again, as long as nothing else is played. */
export const playSoundtrack = () => play('audio/popcorn', playSoundtrack)
