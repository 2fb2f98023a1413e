/** Of several buttons, the one pressed last has the class "active". */
export class RadioButtonsGroup {
  constructor(readonly buttons: HTMLElement[]) {
    for (const button of buttons) {
      button.addEventListener('click', () => {
        for (const other of buttons) other.classList.toggle('active', other === button)
      })
    }
  }

  getActive(): HTMLElement | undefined {
    return this.buttons.find((button) => button.classList.contains('active'))
  }
}
