import { loadPicture } from 'vorla-web/kit/files'
import { beat } from './game'

export interface Words {
  above?: string
  /** In large letters, behind a small flag. */
  text: string
  flag?: string | null
  below?: string
  /** Address of a picture under the words. */
  picture?: string
}

/** The dark box above the map that comes, stays and goes by itself. */
export class Announcement {
  private readonly box = document.createElement('div')
  private latest = 0

  constructor() {
    this.box.id = 'popup'
    this.box.setAttribute('role', 'status')
  }

  /** Takes the place of what is shown, and tells when it has gone. */
  async show({ above = '', text, flag, below = '', picture }: Words): Promise<void> {
    this.hide()
    const own = this.latest
    const image = picture ? await loadPicture(picture) : null // or the name alone must do
    if (own !== this.latest) return
    const name = document.createElement('strong')
    if (flag) name.append(Object.assign(new Image(), { src: flag, alt: '' }), ' ')
    name.append(text)
    this.box.replaceChildren(above, name, below, ...(image ? [image] : []))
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
