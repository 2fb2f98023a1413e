import song from './song.json'

/** In the order in which they play. */
export const { instruments } = song

/** Milliseconds around the moment at which a letter is sung; all instruments keep the same time. */
const around = 50

/** The letter that is being sung; "" between two of them. */
export function letterAt(ms: number): string {
  const letter = song.times.findIndex((time) => ms >= time - around && ms < time + around)
  return letter < 0 ? '' : String.fromCharCode(65 + letter)
}
