export type Medium = 'image' | 'audio' | 'video'

/** Null for what can be neither seen nor heard. */
export function mediumOf(mimetype = ''): Medium | null {
  const kind = mimetype.split('/')[0]
  return kind === 'image' || kind === 'audio' || kind === 'video' ? kind : null
}

/** A picture, or a player with its controls. */
export function mediumElement(medium: Medium, url: string): HTMLElement {
  if (medium === 'image') return Object.assign(new Image(), { src: url, alt: '' })
  const player = Object.assign(document.createElement(medium), { src: url })
  addControls(player)
  return player
}

/** `<video v-controls :src="film" />` is the same player in a template. */
export const vControls = { mounted: addControls }

function addControls(player: HTMLMediaElement) {
  player.controls = true
  // On a phone, the menu of these two would take the place of the slider.
  player.setAttribute('controlslist', 'nodownload noplaybackrate')
  // The small picture would lie behind the full screen.
  player.setAttribute('disablepictureinpicture', '')
  player.addEventListener('loadedmetadata', findLength)
  player.addEventListener('contextmenu', playSlowly)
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

/** What a browser has recorded tells its length only after a leap beyond its end. */
function findLength({ target }: Event) {
  const player = target as HTMLMediaElement
  if (player.duration !== Infinity) return
  const { currentTime } = player
  player.addEventListener('seeked', () => (player.currentTime = currentTime), { once: true })
  player.currentTime = 1e7
}
