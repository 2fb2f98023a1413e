export type Medium = 'image' | 'audio' | 'video'

/** Null for what can be neither seen nor heard. */
export function mediumOf(mimetype = ''): Medium | null {
  const kind = mimetype.split('/')[0]
  return kind === 'image' || kind === 'audio' || kind === 'video' ? kind : null
}

/** A picture, or a player with its controls. */
export function mediumElement(medium: Medium, url: string): HTMLElement {
  if (medium === 'image') return Object.assign(new Image(), { src: url, alt: '' })
  const player = Object.assign(document.createElement(medium), { src: url, controls: true })
  // On a phone, the menu of these two would take the place of the slider.
  player.setAttribute('controlslist', 'nodownload noplaybackrate')
  player.addEventListener('loadedmetadata', findLength)
  player.oncontextmenu = playSlowly
  return player
}

/** In pixels, with room for a finger. */
const playButton = 90

/** The player's buttons are the browser's own, and hear nothing of a finger that stays: the first one plays. */
function playSlowly({ currentTarget, clientX, clientY, pointerType }: PointerEvent) {
  const player = currentTarget as HTMLMediaElement
  const { left, bottom } = player.getBoundingClientRect()
  if (pointerType !== 'touch' || clientX - left > playButton || bottom - clientY > playButton) return
  if (player.paused) void player.play()
  else player.pause()
}

/** For "loadedmetadata": what a browser has recorded tells its length only after a leap beyond its end. */
export function findLength({ target }: Event): void {
  const player = target as HTMLMediaElement
  if (player.duration !== Infinity) return
  player.addEventListener('seeked', () => (player.currentTime = 0), { once: true })
  player.currentTime = 1e7
}
