/*
 * Fills three palettes that open from toolbar buttons: speed, zoom and templates. Each function
 * builds its palette from a table or a formula and passes what the child picks straight on, to the
 * playback, the picture or the given callback.
 */
import { MenuPalette, SliderPalette } from 'vorla-web/graphics/menupalette'
import type { L10n } from 'vorla-web/l10n'
import type { Picture } from './picture'
import type { Playback } from './playback'
import type { ZoomKind } from './view'

/** From a quarter of the usual speed at 0 to four times as fast at 100; 50 is the usual one. */
const speedAt = (value: number) => (value <= 50 ? 0.25 + (value / 50) * 0.75 : 1 + ((value - 50) / 50) * 3)
/**
 * The inverse of `speedAt`, and it must change along with it: 75 gives a speed of 2.5, and 2.5
 * gives 75 again. Both halves meet at speed 1 and value 50.
 */
const sliderAt = (speed: number) => (speed <= 1 ? ((speed - 0.25) / 0.75) * 50 : 50 + ((speed - 1) / 3) * 50)

export function speedPalette(button: HTMLElement, l10n: L10n, playback: Playback): void {
  const palette = new SliderPalette(button, l10n.get('Speed'), {
    id: 'speedpalette',
    min: 0,
    max: 100,
    value: sliderAt(playback.speed),
    label: (value) => `× ${speedAt(value).toLocaleString(l10n.getLanguage(), { maximumFractionDigits: 2 })}`,
  })
  palette.nameParts({ '.palette-title': 'speedlabel', input: 'speedvalue' })
  // The slider holds values from 0 to 100, so each change is converted before the playback gets
  // it.
  palette.addEventListener('changed', () => (playback.speed = speedAt(palette.value)))
}

const zooms: [id: string, kind: ZoomKind, key: string][] = [
  ['zoom-in-button', 'zoomIn', 'ZoomIn'],
  ['zoom-out-button', 'zoomOut', 'ZoomOut'],
  ['zoom-original-button', 'reset', 'ZoomReset'],
  ['zoom-fit-button', 'fit', 'ZoomFit'],
]

/** Stays open: she comes nearer step by step. */
export function zoomPalette(button: HTMLElement, l10n: L10n, picture: Picture): void {
  const items = zooms.map(([id, kind, key]) => ({
    id,
    label: l10n.get(key),
    onPress: () => picture.change(kind),
  }))
  new MenuPalette(button, l10n.get('Zoom'), items, { layout: 'pictures', stay: true })
}

/**
 * The name goes to the callback and into the button's id, the second entry names the preview
 * image, and the third is the key of the label.
 */
const templates = [
  ['run', 'running', 'Run'],
  ['boxing', 'boxing', 'Boxing'],
  ['dance1', 'dance1', 'Dance1'],
  ['dance2', 'dance2', 'Dance2'],
] as const

export function templatePalette(
  button: HTMLElement,
  l10n: L10n,
  onChoice: (template: string) => unknown,
): void {
  const palette = new MenuPalette(
    button,
    l10n.get('Templates'),
    templates.map(([name, preview, key]) => ({
      id: `${name}-button`,
      class: 'template-button',
      label: l10n.get(key),
      icon: `icons/template-preview/${preview}.gif`,
      onPress: () => void onChoice(name),
    })),
    { id: 'template-palette' },
  )
  // Relies on the buttons having the order of `templates`. The title has a key of its own: `Run`
  // labels the button, `RunTemplate` gives its title.
  templates.forEach(([, , key], index) => (palette.buttons[index]!.title = l10n.get(`${key}Template`)))
}
