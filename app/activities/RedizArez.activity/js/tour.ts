import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'

const steps: [name: string, element?: string][] = [
  ['Welcome'],
  ['Network', '#network-button'],
  ['Model', '#model-button'],
  ['Settings', '#settings-button'],
  ['Color', '#color-button-fill'],
  ['Zoom', '#zoom-button'],
  ['Image', '#image-button'],
  ['Orientation', '#orientation-buttons'],
]

export function tour(l10n: L10n): TourStep[] {
  const step = (key: string, element?: string): TourStep => ({
    element,
    position: 'bottom',
    title: l10n.get(`${key}Title`),
    intro: l10n.get(`${key}Intro`),
  })
  return [
    ...steps.map(([name, element]) => step(`Tutorial${name}`, element)),
    step('FullScreen', '#fullscreen-button'),
  ]
}
