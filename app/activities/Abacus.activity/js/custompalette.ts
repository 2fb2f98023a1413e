import { itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import type { Custom } from './frame'
import { isCustom } from './savedabacus'

const fields = [
  { id: 'rods', key: 'CustomRods' },
  { id: 'top', key: 'CustomTop' },
  { id: 'bottom', key: 'CustomBottom' },
  { id: 'factor', key: 'CustomFactor' },
  { id: 'base', key: 'CustomBase' },
]

/** Asks what an abacus of the child's own is built like. What can't be built is marked, and nothing happens. */
export class CustomPalette extends Palette {
  constructor(invoker: HTMLElement, l10n: L10n, custom: Custom, create: (custom: Custom) => void) {
    super(invoker)
    const form = document.createElement('form')
    form.id = 'custom-abacus'
    const inputs = fields.map(({ id, key }, i) => {
      const input = document.createElement('input')
      Object.assign(input, { id, type: 'number', required: true, min: 1, value: custom[i] })
      if (i < 3) input.max = '100'
      const label = document.createElement('label')
      label.append(l10n.get(key), input)
      form.append(label)
      return input
    })
    const button = itemButton(
      { id: 'new-button', label: l10n.get('Create'), icon: 'icons/new-abacus.svg' },
      true,
    )
    button.type = 'submit'
    form.append(button)
    form.noValidate = true
    form.addEventListener('submit', (event) => {
      event.preventDefault()
      const wanted = inputs.map(({ valueAsNumber }) => valueAsNumber)
      if (!isCustom(wanted)) return
      this.popDown()
      create(wanted)
    })
    this.setContent([form])
  }
}
