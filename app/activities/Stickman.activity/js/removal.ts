import type { L10n } from 'vorla-web/l10n'
import { dialog } from 'vorla-web/notice'
import { choice } from './choice'
import type { Picture } from './picture'
import { withoutStickman, type Stickman } from './scene'
import type { Stage } from './stage'

/** After a press on the remove button, the figures that are pressed go; the last one always stays. */
export class Removal {
  on = false

  constructor(
    private readonly button: HTMLButtonElement,
    private readonly picture: Picture,
    private readonly stage: Stage,
    private readonly l10n: L10n,
  ) {
    button.addEventListener('click', () => this.turn(!this.on))
    stage.follow(() => this.update())
    this.update()
  }

  /** A figure with several frames was some work: she is asked first. */
  ask({ id, frames }: Stickman): void {
    if (frames.length === 1) return this.remove(id)
    const content = document.createElement('div')
    content.className = 'confirmation'
    const question = document.createElement('p')
    question.textContent = this.l10n.get('ConfirmRemoval')
    const cancel = choice('cancel', this.l10n.get('Cancel'), () => box.close())
    const remove = choice('remove', this.l10n.get('Remove'), () => {
      box.close()
      this.remove(id)
    })
    content.append(question, cancel, remove)
    const box = dialog({ content, closeButton: false, closeOutside: true })
    cancel.focus()
  }

  private remove(id: string) {
    if (this.stage.scene.stickmen.length > 1) this.stage.change(withoutStickman(this.stage.scene, id))
  }

  private turn(on: boolean) {
    this.on = on
    this.button.classList.toggle('active', on)
    this.button.ariaPressed = String(on)
    this.picture.showRemoval(on)
  }

  private update() {
    const enough = this.stage.scene.stickmen.length > 1
    this.button.disabled = !enough
    if (!enough && this.on) this.turn(false)
  }
}
