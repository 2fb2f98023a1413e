/*
 * Plays the game's short effects by key, and its music, which never starts twice and stops when
 * the page is hidden.
 */
import { quickSounds } from 'vorla-web/kit/quicksounds'
import { soundPlayer } from 'vorla-web/kit/sound'

const files = {
  lake: 'sounds/splash.mp3',
  round: 'sounds/aplauso.mp3',
  letter: 'sounds/money.mp3',
  menu: 'sounds/menu.mp3',
}
const sounds = quickSounds(...Object.values(files))

export const playSound = (sound: keyof typeof files): void => sounds.play(files[sound])

const player = soundPlayer()
let plays = false

/** It begins with the first step, and goes on from round to round. */
export const music = {
  play() {
    // A second call does nothing until pause() clears the flag, so the music isn't begun anew.
    if (!plays) player.play('sounds/menumusic22.mp3', true)
    plays = true
  },
  pause() {
    player.pause()
    plays = false
  },
}

document.addEventListener('visibilitychange', () => document.hidden && music.pause())
