import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import { sizes, type Size } from './story'

/** Raises "grid-size-selected" with the `count` of pictures for a new story. */
export const sizePalette = (button: HTMLElement): ChoicePalette<Size> =>
  new ChoicePalette(button, button.title, {
    event: 'grid-size-selected',
    field: 'count',
    items: sizes.map((value, index) => ({
      id: `size-text-button-${index + 1}`,
      value,
      label: `${index + 1} × 3`,
      icon: sizeIcon(value),
    })),
  })

export const sizeIcon = (size: Size): string => `icons/${size / 3}X3.svg`
