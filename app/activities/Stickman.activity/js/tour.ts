import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'

const steps: [element: string, position: 'top' | 'bottom', key: string][] = [
  ['#network-button', 'bottom', 'Network'],
  ['#play-pause-button', 'bottom', 'PlayPause'],
  ['#speed-button', 'bottom', 'Speed'],
  ['#zoom-button', 'bottom', 'Zoom'],
  ['#minus-button', 'bottom', 'Remove'],
  ['#addStickman-button', 'bottom', 'AddStickman'],
  ['#stickman-canvas', 'top', 'JointColors'],
  ['#template-button', 'bottom', 'Templates'],
  ['#importJournal-button', 'bottom', 'ImportFromJournal'],
  ['#import-button', 'bottom', 'Import'],
  ['#export-button', 'bottom', 'Export'],
  ['#timeline', 'top', 'Timeline'],
  ['#add-button', 'top', 'AddFrame'],
  ['#fullscreen-button', 'bottom', 'FullScreen'],
]

export const tour = (l10n: L10n): TourStep[] => [
  { title: l10n.get('TutorialTitle'), intro: l10n.get('TutorialIntro') },
  ...steps.map(([element, position, key]) => ({
    element,
    position,
    title: l10n.get(`${key}Title`),
    intro: l10n.get(`${key}Intro`),
  })),
]
