import { itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'

interface Item {
  name: string
  label: string
}

/** The categories, as they are now: raises "tangram-category-selected" with the name of one as `index`. */
export class CategoryPalette extends Palette {
  private readonly list = document.createElement('div')

  constructor(invoker: HTMLElement, title: string) {
    super(invoker, title)
    this.getPalette().id = 'tangram-category-palette'
    this.list.id = 'category-buttons'
    this.setContent([this.list])
  }

  show(categories: readonly Item[], chosen: string | null): void {
    const buttons = categories.map(({ name, label }, index) => {
      const button = itemButton({ id: `category-button-${index + 1}`, label }, true)
      button.setAttribute('tangramcategory', name)
      button.classList.toggle('palette-item-selected', name === chosen)
      button.ariaPressed = String(name === chosen)
      button.addEventListener('click', () => {
        this.emit('tangram-category-selected', { index: name }, { bubbles: true, cancelable: true })
        this.popDown()
      })
      return button
    })
    this.list.replaceChildren(...buttons)
  }
}
