/** How long a sound lasts that can't be heard. */
const silence = 800

export interface SoundPlayer {
  /** Plays from the beginning, in place of what was playing. */
  play(address: string, loop?: boolean): void
  pause(): void
  /** How far the sound is, in milliseconds: in each frame, for what moves with it. */
  readonly time: number
  /** Comes at the end of each sound, also of one that fails or may not start: games wait for it. */
  onEnded: ((address: string) => void) | null
}

/** One output: a new sound takes the place of the one before. */
export function soundPlayer(): SoundPlayer {
  const audio = new Audio()
  let current = 0

  const player: SoundPlayer = {
    onEnded: null,
    play(address, loop = false) {
      const sound = ++current
      const end = () => {
        if (sound !== current) return
        current++
        player.onEnded?.(address)
      }
      audio.onended = end
      audio.onerror = () => setTimeout(end, silence)
      audio.src = address
      audio.loop = loop
      audio.play().catch(() => setTimeout(end, silence))
    },
    pause() {
      current++
      audio.pause()
    },
    get time() {
      return audio.currentTime * 1000
    },
  }
  return player
}
