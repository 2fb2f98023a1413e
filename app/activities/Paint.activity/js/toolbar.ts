import { colorize } from 'vorla-web/graphics/icon'
import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette, MenuPalette } from 'vorla-web/graphics/menupalette'
import { atFirstPress } from 'vorla-web/graphics/palette'
import { RadioButtonsGroup } from 'vorla-web/graphics/radiobuttonsgroup'
import type { L10n } from 'vorla-web/l10n'
import { drawings, showDrawing } from './drawings'
import { filters, type Filter } from './filters'
import { insertImage } from './insertImage'
import { bucket } from './modes/bucket'
import { copy, type Piece } from './modes/copy'
import { paste } from './modes/paste'
import { pen } from './modes/pen'
import { stamp } from './modes/stamp'
import { text } from './modes/text'
import type { ModeName, PaintApp } from './paintApp'
import { stampFile, stamps, type Colours, type Stamp } from './stamps'
import { TextPalette } from './textPalette'

const button = (id: string) => document.getElementById(`${id}-button`)!

const modeButtons: Record<string, ModeName> = {
  text: 'Text',
  eraser: 'Eraser',
  pen: 'Pen',
  bucket: 'Bucket',
  stamps: 'Stamp',
  copy: 'Copy',
  paste: 'Paste',
}

/** Makes the tools, and their palettes when they are needed; binds every button of the toolbar to what it does. */
export function initGui(app: PaintApp, l10n: L10n): void {
  const title = (key: string) => l10n.get(`${key}.title`)
  const textPalette = atFirstPress(button('text'), () => new TextPalette(button('text'), title('text')))
  const stampPalette = atFirstPress(button('stamps'), () => new StampPalette(title('stamps'), app.color))
  let piece: Piece | null = null

  app.modes = {
    Pen: pen(app, () => app.color.fill),
    Eraser: pen(app, () => '#fff'),
    Bucket: bucket(app),
    Text: text(app, () => textPalette().choice),
    Stamp: stamp(app, () => stampPalette().value!),
    Copy: copy(app, (copied) => {
      piece = copied
      button('paste').click()
    }),
    Paste: paste(app, () => piece),
  }
  new RadioButtonsGroup(Object.keys(modeButtons).map(button))
  for (const [id, mode] of Object.entries(modeButtons)) {
    button(id).addEventListener('click', () => app.switchMode(mode))
  }

  for (const kind of ['fill', 'stroke'] as const) {
    const invoker = document.getElementById(`colors-button-${kind}`)!
    atFirstPress(invoker, () => colourPalette(invoker, kind))
  }
  atFirstPress(button('drawings'), () => drawingsPalette(app, title('drawing')))
  atFirstPress(button('filters'), () => filtersPalette(app, l10n))

  button('size').addEventListener('click', () => {
    app.size = (app.size % 20) + 5
    button('size').style.backgroundImage = `url("icons/size-${app.size / 5}.svg")`
  })
  button('undo').addEventListener('click', () => app.undoCanvas())
  button('redo').addEventListener('click', () => app.redoCanvas())
  button('insertimage').addEventListener('click', () => insertImage(app))
  button('clear').addEventListener('click', () => app.clearCanvas())

  function colourPalette(invoker: HTMLElement, kind: 'fill' | 'stroke') {
    const palette = new ColorPalette(invoker, title(`color${kind}`), { colours, sliders: true, tint: true })
    palette
      .getPalette()
      .querySelectorAll('input')
      .forEach((slider, index) => (slider.id = `slider-${kind}-${['red', 'green', 'blue'][index]}`))
    palette.setColor(app.color[kind])
    palette.addEventListener('colorChange', () => (app.color[kind] = palette.getColor()))
    return palette
  }
}

// prettier-ignore
const colours = [
  '#FF2B34', '#00EA11', '#005FE4',
  '#FF8F00', '#008009', '#00A0FF',
  '#FFFA00', '#A700FF', '#5E008C',
  '#000000', '#919496', '#ffffff',
]

/** Shows the stamps in the colours that they will have. */
class StampPalette extends ChoicePalette<Stamp> {
  constructor(
    title: string,
    private readonly colours: Colours,
  ) {
    super(button('stamps'), title, {
      event: 'stampChange',
      items: stamps.map((stamp) => ({ id: '', value: stamp, icon: stampFile(stamp) })),
    })
    this.getPalette().classList.add('pictures-palette')
    this.select(stamps[0]!)
  }

  override popUp(): void {
    for (const choice of this.buttons) colorize(choice, this.colours)
    super.popUp()
  }
}

function drawingsPalette(app: PaintApp, title: string) {
  const palette = new ChoicePalette(button('drawings'), title, {
    event: 'drawingsChange',
    items: drawings.map((file) => ({ id: '', value: file, icon: file })),
  })
  palette.getPalette().classList.add('pictures-palette', 'drawings-palette')
  palette.addEventListener('drawingsChange', () => showDrawing(app, palette.value!))
  return palette
}

function filtersPalette(app: PaintApp, l10n: L10n) {
  const choices: { filter: Filter; icon: string }[] = [
    { filter: 'grayscale', icon: 'icons/effect-grayscale.svg' },
    { filter: 'invert', icon: 'icons/invert-colors.svg' },
  ]
  function apply(filter: Filter) {
    app.saveCanvas()
    app.changePicture(() => {
      const pixels = app.surface.pixels()
      filters[filter](pixels.data)
      app.surface.setPixels(pixels)
    })
  }
  return new MenuPalette(
    button('filters'),
    l10n.get('filters.title'),
    choices.map(({ filter, icon }) => ({
      id: '',
      label: l10n.get(filter),
      icon,
      onPress: () => apply(filter),
    })),
  )
}
