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
  return player
}
