import { ChoicePalette, MenuPalette } from 'vorla-web/graphics/menupalette'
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

/** Tells which of the three was pressed. */
export function zoomPalette(button: HTMLElement, l10n: L10n, onZoom: (zoom: number) => void): void {
  const items = zooms.map((id, zoom) => ({
    id: `${id}-button`,
    label: l10n.get(id),
    icon: `icons/${id}.svg`,
    onPress: () => onZoom(zoom),
  }))
  new MenuPalette(button, l10n.get('Zoom'), items, { id: 'zoompalette', layout: 'pictures' })
}
