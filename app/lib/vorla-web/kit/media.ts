export type Medium = 'image' | 'audio' | 'video'

/** Null for what can be neither seen nor heard. */
export function mediumOf(mimetype = ''): Medium | null {
  const kind = mimetype.split('/')[0]
  return kind === 'image' || kind === 'audio' || kind === 'video' ? kind : null
}

/** A picture, or a player with its controls. */
export function mediumElement(medium: Medium, url: string): HTMLElement {
  if (medium === 'image') return Object.assign(new Image(), { src: url, alt: '' })
  const player = document.createElement(medium)
  player.controls = true
  player.addEventListener('loadedmetadata', () => findDuration(player), { once: true })
  player.src = url
  return player
}

/** Recordings don't say how long they are; a player that has seen their end knows. */
function findDuration(player: HTMLMediaElement) {
  if (player.duration !== Infinity) return
  player.addEventListener('durationchange', () => (player.currentTime = 0), { once: true })
  player.currentTime = Number.MAX_SAFE_INTEGER
}
