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
    const button = document.getElementById(id)!
    atFirstPress(button, () => make(button))
  }
  forButton('language-button', (button) => languagePalette(button, settings, l10n, change))
  forButton('speech-button', (button) => speechPalette(button, settings, l10n, change))
  forButton('face-button', (button) => facePalette(button, settings, l10n, change))
}

function languagePalette(button: HTMLElement, { speaklang }: Settings, l10n: L10n, change: Change) {
  const palette = new ChoicePalette(button, l10n.get('Language'), {
    id: 'language-palette',
    items: languages.map((value) => ({ id: `lang-${value}`, label: l10n.get(`lang${value}`), value })),
  })
  palette.select(speaklang, true)
  palette.addEventListener('selected', () => change({ speaklang: palette.value! }))
  return palette
}

function speechPalette(button: HTMLElement, { rate, pitch }: Settings, l10n: L10n, change: Change) {
  const palette = new Palette(button, l10n.get('Speech'))
  const speed = slider('ratevalue', 'ratelabel', l10n, [0, 100], Math.round((rate - 10) / 3))
  const height = slider('pitchvalue', 'pitchlabel', l10n, [0, 100], pitch)
  speed.field.addEventListener('input', () => change({ rate: 3 * speed.field.valueAsNumber + 10 }))
  height.field.addEventListener('input', () => change({ pitch: height.field.valueAsNumber }))
  speed.line.prepend(picture('slow'))
  speed.line.append(picture('fast'))
  height.line.prepend(picture('low'))
  height.line.append(picture('high'))
  palette.setContent([speed.label, speed.line, height.label, height.line])
  return palette
}

function facePalette(button: HTMLElement, { eyetype, numeyes }: Settings, l10n: L10n, change: Change) {
  const palette = new Palette(button, l10n.get('Face'))
  const kinds = (['eyes', 'glasses'] as const).map((id, i) => {
    const kind = itemButton({ id, label: l10n.get(id) }, false)
    const value = i === 0 ? '1' : '2'
    kind.ariaPressed = String(eyetype === value)
    kind.addEventListener('click', () => {
      for (const other of kinds) other.ariaPressed = String(other === kind)
      change({ eyetype: value })
    })
    return kind
  })
  const eyes = slider('eyevalue', 'eyesnumber', l10n, [1, 5], numeyes)
  eyes.field.addEventListener('input', () => change({ numeyes: eyes.field.valueAsNumber }))
  eyes.line.prepend('1')
  eyes.line.append('5')
  palette.setContent([choices(kinds), eyes.label, eyes.line])
  return palette
}

/** Its text stands above it, under the key that is also its id. */
function slider(id: string, key: string, l10n: L10n, [least, most]: [number, number], value: number) {
  const label = document.createElement('label')
  const line = document.createElement('div')
  const field = sliderField(l10n.get(key), least, most)
  field.id = label.htmlFor = id
  field.valueAsNumber = value
  label.id = key
  label.textContent = l10n.get(key)
  line.className = 'palette-slider'
  line.append(field)
  return { label, line, field }
}

function picture(name: string): HTMLImageElement {
  const image = new Image(32, 32)
  image.src = `images/${name}.svg`
  image.alt = ''
  return image
}
