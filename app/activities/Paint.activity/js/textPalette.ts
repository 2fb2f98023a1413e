import { choices, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import { fonts, type Font } from './modes/text'

/** What the child wants to write, and in which letters. */
export class TextPalette extends Palette {
  private font: Font = fonts[0]!
  private readonly input = document.createElement('input')

  constructor(invoker: HTMLElement, title: string) {
    super(invoker, title)
    Object.assign(this.input, { id: 'text-input', type: 'text', value: 'Paint', ariaLabel: title })
    this.input.addEventListener('keydown', (event) => {
      if (event.key !== 'Enter' || event.isComposing) return
      event.preventDefault() // or it presses the palette's button, which has the keyboard next
      this.popDown()
    })
    const buttons = fonts.map((font) => {
      const button = itemButton({ id: '', icon: font.icon, label: font.family }, false)
      button.addEventListener('click', () => {
        this.choose(font)
        this.popDown()
      })
      return button
    })
    this.setContent([this.input, choices(buttons)])
    this.choose(this.font)
  }

  /** She writes at once, in the place of what was there. */
  override popUp(): void {
    super.popUp()
    this.input.select()
  }

  get choice(): { text: string; font: Font } {
    return { text: this.input.value, font: this.font }
  }

  private choose(font: Font) {
    this.font = font
    this.input.style.fontFamily = `"${font.family}"`
    for (const button of this.getPalette().querySelectorAll('button')) {
      button.ariaPressed = String(button.title === font.family)
    }
  }
}
