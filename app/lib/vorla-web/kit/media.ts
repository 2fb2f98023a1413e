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
  return player
}

/** For "loadedmetadata": what a browser has recorded tells its length only after a leap beyond its end. */
export function findLength({ target }: Event): void {
  const player = target as HTMLMediaElement
  if (player.duration !== Infinity) return
  player.addEventListener('seeked', () => (player.currentTime = 0), { once: true })
  player.currentTime = 1e7
}
