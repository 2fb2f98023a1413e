import { beat } from './game'

/** The dark box above the map that comes, stays and goes by itself. */
export class Announcement {
  private readonly box = document.createElement('div')
  private latest = 0

  constructor() {
    this.box.id = 'popup'
    this.box.setAttribute('role', 'status')
  }

  /** Takes the place of what is shown, and tells when it has gone. */
  async show(lines: HTMLElement[], picture?: string): Promise<void> {
    this.hide()
    const own = this.latest
    const image = new Image()
    if (picture) {
      image.src = picture
      image.alt = ''
      await image.decode().catch(() => {}) // then the name alone must do
    }
    if (own !== this.latest) return
    this.box.replaceChildren(...lines, ...(image.naturalWidth ? [image] : []))
    document.body.append(this.box)
    const seen = [0, 1, 1, 0].map((opacity) => ({ opacity }))
    const coming = this.box.animate(seen, { duration: 3 * beat, fill: 'forwards' })
    await coming.finished.then(
      () => this.box.remove(),
      () => {}, // hidden, or another one came
    )
  }

  hide() {
    this.latest++
    for (const coming of this.box.getAnimations()) coming.cancel()
    this.box.remove()
  }
}
