import { ChoicePalette, choices, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import { defaultTemplates } from './library'

export const templateIcon = (name: string): string => `icons/${name}.svg`

/** "templateSelected" tells the place of the chosen set in the library. */
export const templatePalette = (button: HTMLElement, l10n: L10n) =>
  new ChoicePalette(button, l10n.get('Template'), {
    id: 'template-palette',
    event: 'templateSelected',
    field: 'index',
    items: defaultTemplates.map(({ name }, index) => ({
      id: name.replace('template', 'item'),
      value: index,
      label: l10n.get(name),
      icon: templateIcon(name),
    })),
  })

const zooms = ['zoom-out', 'zoom-original', 'zoom-in']

/** "zoom" tells which of the three was pressed. */
export class ZoomPalette extends Palette {
  constructor(button: HTMLElement, l10n: L10n) {
    super(button, l10n.get('Zoom'))
    this.getPalette().id = 'zoompalette'
    const buttons = zooms.map((id) =>
      itemButton({ id: `${id}-button`, label: l10n.get(id), icon: `icons/${id}.svg` }, false),
    )
    buttons.forEach((button, zoom) =>
      button.addEventListener('click', () => {
        this.emit('zoom', { zoom })
        this.popDown()
      }),
    )
    this.setContent([choices(buttons)])
  }
}
