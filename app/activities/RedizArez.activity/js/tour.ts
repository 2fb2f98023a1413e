import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'

const steps: [key: string, element?: string][] = [
  ['TutorialWelcome'],
  ['TutorialNetwork', '#network-button'],
  ['TutorialModel', '#model-button'],
  ['TutorialSettings', '#settings-button'],
  ['TutorialColor', '#color-button-fill'],
  ['TutorialZoom', '#zoom-button'],
  ['TutorialImage', '#image-button'],
  ['TutorialOrientation', '#orientation-buttons'],
  ['FullScreen', '#fullscreen-button'],
]

export const tour = (l10n: L10n): TourStep[] =>
  steps.map(([key, element]) => ({
    element,
    position: 'bottom',
    title: l10n.get(`${key}Title`),
    intro: l10n.get(`${key}Intro`),
  }))
