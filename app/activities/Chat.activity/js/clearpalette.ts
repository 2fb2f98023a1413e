import { MenuPalette } from 'vorla-web/graphics/menupalette'

/** A second press, since what is cleared doesn't come back. Raises "clear". */
export class ClearPalette extends MenuPalette {
  constructor(button: HTMLElement) {
    super(button, null, [{ id: 'clear-all-button', icon: 'icons/clear.svg' }])
    this.buttons[0]!.addEventListener('click', () => this.emit('clear', {}))
  }

  setLabel(label: string): void {
    this.buttons[0]!.textContent = label
  }
}
