import { mayGo } from 'vorla-web/kit/maygo'
import type { L10n } from 'vorla-web/l10n'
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
  async ask({ id, frames }: Stickman): Promise<void> {
    const keep = { text: this.l10n.get('Cancel') }
    const remove = { text: this.l10n.get('Remove'), icon: 'icons/delete-frame.svg' }
    if (frames.length === 1 || (await mayGo(this.l10n.get('ConfirmRemoval'), { keep, remove }))) {
      this.remove(id)
    }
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
