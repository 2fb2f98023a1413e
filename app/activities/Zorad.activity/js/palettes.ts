/*
 * Turns choices and slider moves in three palettes into small changes of the settings. A palette
 * is filled from the settings when it is made, and from then on calls change with just the field
 * that was altered. Nothing flows back: a setting altered elsewhere later does not move the
 * controls of a palette that already stands.
 */
import { ChoicePalette, choices, itemButton, sliderField } from 'vorla-web/graphics/menupalette'
import { atFirstPress, Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import type { Settings } from './settings'

// prettier-ignore
const languages = [
  'en', 'ca', 'es', 'de', 'el', 'eo', 'fi', 'fr', 'hu', 'it', 'kn',
  'la', 'lv', 'nl', 'pl', 'pt', 'ro', 'sk', 'sv', 'tr', 'cs', 'zh',
]

type Change = (changed: Partial<Settings>) => void

/** The toolbar's three palettes. Each is made with its first press, from the settings of that moment. */
export function settingPalettes(settings: Settings, l10n: L10n, change: Change): void {
  const forButton = (id: string, make: (button: HTMLElement) => Palette) => {
    // The three buttons must stand in the page by now.
    const button = document.getElementById(id)!
    atFirstPress(button, () => make(button))
  }
  forButton('language-button', (button) => languagePalette(button, settings, l10n, change))
  forButton('speech-button', (button) => speechPalette(button, settings, l10n, change))
  forButton('face-button', (button) => facePalette(button, settings, l10n, change))
}

function languagePalette(button: HTMLElement, { speaklang }: Settings, l10n: L10n, change: Change) {
  // The value "fr" becomes the id lang-fr and the text key langfr, so a language added to the list
  // needs a text of that name.
  const palette = new ChoicePalette(button, l10n.get('Language'), {
    id: 'language-palette',
    items: languages.map((value) => ({ id: `lang-${value}`, label: l10n.get(`lang${value}`), value })),
  })
  // Comes before the listener, so an event sent during this call is not reported as a change.
  palette.select(speaklang, true)
  palette.addEventListener('selected', () => change({ speaklang: palette.value! }))
  return palette
}

function speechPalette(button: HTMLElement, { rate, pitch }: Settings, l10n: L10n, change: Change) {
  const palette = new Palette(button, l10n.get('Speech'))
  palette.setContent([
    ...slider(l10n, {
      id: 'ratevalue',
      key: 'ratelabel',
      range: [0, 100],
      ends: [picture('slow'), picture('fast')],
      value: Math.round((rate - 10) / 3),
      // Undoes the sum above: 0 to 100 on the slider are rates from 10 to 310, and a rate of 100
      // stands at 30. A rate between two places is rounded: 120 stands at 37, which would be
      // reported as 121.
      onMove: (value) => change({ rate: 3 * value + 10 }),
    }),
    ...slider(l10n, {
      id: 'pitchvalue',
      key: 'pitchlabel',
      range: [0, 100],
      ends: [picture('low'), picture('high')],
      value: pitch,
      onMove: (pitch) => change({ pitch }),
    }),
  ])
  return palette
}

function facePalette(button: HTMLElement, { eyetype, numeyes }: Settings, l10n: L10n, change: Change) {
  const palette = new Palette(button, l10n.get('Face'))
  // drawFace makes discs for '1' and squares for anything else; "as const" keeps the two values
  // from widening to string.
  const kinds = { eyes: '1', glasses: '2' } as const
  const buttons = Object.entries(kinds).map(([id, value]) => {
    const kind = itemButton({ id, label: l10n.get(id) }, false)
    kind.ariaPressed = String(eyetype === value)
    kind.addEventListener('click', () => {
      // The list is complete by the time of a click. Going through all of it leaves just the
      // clicked button pressed, even if it was pressed before.
      for (const other of buttons) other.ariaPressed = String(other === kind)
      change({ eyetype: value })
    })
    return kind
  })
  const count = slider(l10n, {
    id: 'eyevalue',
    key: 'eyesnumber',
    range: [1, 5],
    ends: ['1', '5'],
    value: numeyes,
    onMove: (numeyes) => change({ numeyes }),
  })
  palette.setContent([choices(buttons), ...count])
  return palette
}

interface Slider {
  id: string
  /** Of the text above it, which also has it as its id. */
  key: string
  range: [least: number, most: number]
  /** What stands on its left and on its right. */
  ends: [Node | string, Node | string]
  value: number
  onMove(value: number): void
}

function slider(l10n: L10n, { id, key, range, ends, value, onMove }: Slider): HTMLElement[] {
  const label = document.createElement('label')
  const line = document.createElement('div')
  const field = sliderField(l10n.get(key), ...range)
  Object.assign(label, { id: key, htmlFor: id, textContent: l10n.get(key) })
  Object.assign(field, { id, valueAsNumber: value })
  // An "input" event comes again and again during one drag, so the face can follow at once;
  // setting the value from code, as above, sends none.
  field.addEventListener('input', () => onMove(field.valueAsNumber))
  line.className = 'palette-slider'
  line.append(ends[0], field, ends[1])
  return [label, line]
}

function picture(name: string): HTMLImageElement {
  const image = new Image(32, 32)
  image.src = `images/${name}.svg`
  // An empty alt marks the picture as decoration, which a screen reader passes over.
  image.alt = ''
  return image
}
