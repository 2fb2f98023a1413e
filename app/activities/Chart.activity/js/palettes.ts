import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette, MenuPalette } from 'vorla-web/graphics/menupalette'
import { fontFamilies, type Font } from './chart'

// prettier-ignore
const colours = [
  '#FF2B34', '#00EA11', '#005FE4',
  '#FF8F00', '#008009', '#00A0FF',
  '#FFFA00', '#A700FF', '#5E008C',
  '#000000', '#919496', '#FFFFFF',
]

/** Raises "color-change" with `color`. */
export class ChartColorPalette extends ColorPalette {
  constructor(button: HTMLElement, title?: string | null) {
    super(button, title, { colours, sliders: true, tint: true, event: 'color-change' })
  }
}

/** Raises "font-change" with `family`. */
export class TextPalette extends ChoicePalette<Font['fontfamily']> {
  constructor(button: HTMLElement, title: string | null = null) {
    super(button, title, {
      id: 'fontpalette',
      event: 'font-change',
      field: 'family',
      layout: 'pictures',
      items: fontFamilies.map((family) => {
        const name = family.toLowerCase().replace(' ms', '').replace(' ', '-')
        return { id: `font-${name}`, value: family, label: family, icon: `icons/font-${name}.svg` }
      }),
    })
  }
}

export type ExportFormat = 'png' | 'csv'

/** Raises "export-file" with `format`. */
export class ExportPalette extends MenuPalette {
  constructor(button: HTMLElement, title: string | null = null) {
    super(button, title, [
      { id: 'export-img-button', icon: 'icons/save-as-image.svg' },
      { id: 'export-csv-button', icon: 'icons/save-as-csv.svg' },
    ])
    const formats: ExportFormat[] = ['png', 'csv']
    formats.forEach((format, index) =>
      this.buttons[index]!.addEventListener('click', () => this.emit('export-file', { format })),
    )
  }

  setLabels(picture: string, table: string): void {
    this.buttons[0]!.textContent = picture
    this.buttons[1]!.textContent = table
  }
}
