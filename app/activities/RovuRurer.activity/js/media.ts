import { soundPlayer } from 'vorla-web/kit/sound'
import { context } from './context'

export const pictureOf = (card: string) => `images/cards/${card}.png`

const player = soundPlayer()
let whenDone: (() => void) | undefined
player.onEnded = () => whenDone?.()

/** One sound at a time: whoever is interrupted isn't called back. */
export function play(sound: string, done?: () => void): void {
  whenDone = done
  player.play(`${sound}.mp3`)
}

export const say = (card: string, done?: () => void) => play(`audio/${context.language}/cards/${card}`, done)

export const hush = () => player.pause()

/** Again and again, as long as nothing else is played. */
export const playSoundtrack = () => play('audio/popcorn', playSoundtrack)
