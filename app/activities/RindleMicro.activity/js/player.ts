import { quickSounds } from 'vorla-web/kit/quicksounds'

const recording = (name: string) => `audio/database/${name}.mp3`
const player = quickSounds()

/** Makes a sound ready, so that it comes at once. */
export const prepare = (name: string): void => void player.load(recording(name))

/** Each sound is a C, whatever makes it. A chord of several has to fit into the loudspeaker. */
export const play = (name: string, semitones = 0): void =>
  player.play(recording(name), { semitones, loudness: 0.7 })
