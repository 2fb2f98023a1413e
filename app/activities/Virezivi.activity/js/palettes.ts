import { ChoicePalette, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import { sameCards, type CardSet } from './cards'
import { sizes, type Size } from './game'

/** Raises "size" with 4, 5 or 6. */
export class SizePalette extends ChoicePalette<Size> {
  constructor(button: HTMLElement, title: string) {
    super(button, title, {
      event: 'size',
      items: sizes.map((size) => ({
        id: `size-${size}`,
        value: size,
        label: `${size} × ${size}`,
        icon: `icons/${size}x${size}.svg`,
      })),
    })
  }
}

/** Raises "template" with a card set. There are more when the child has made some. */
export class TemplatePalette extends Palette {
  offer(sets: CardSet[], chosen: CardSet, nameOf: (set: CardSet) => string): void {
    this.setContent(
      sets.map((set, index) => {
        const button = itemButton({ id: `set-${index}`, label: nameOf(set), icon: `icons/${set.icon}` }, true)
        button.ariaPressed = String(sameCards(set, chosen))
        button.addEventListener('click', () => {
          this.popDown()
          this.emit('template', { value: set })
        })
        return button
      }),
    )
  }
}
