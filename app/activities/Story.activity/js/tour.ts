import type { TourStep } from 'vorla-web/tour'

const toolbar: [element: string, key: string][] = [
  ['#network-button', 'TutoNetwork'],
  ['#grid-mode, #single-mode', 'TutoToggleMode'],
  ['#size-palette', 'TutoGridSize'],
  ['#foreground-color-button', 'TutoForegroundColor'],
  ['#background-color-button', 'TutoBackgroundColor'],
  ['#format-text-button', 'TutoFormatText'],
  ['#font-button', 'TutoChooseFont'],
  ['#increase-font', 'TutoIncreaseFont'],
  ['#decrease-font', 'TutoDecreaseFont'],
  ['#export-palette', 'TutoExportStory'],
  ['#export-sound', 'TutoExportSound'],
]

const page: typeof toolbar = [
  ['#record, #record-start', 'TutoRecord'],
  ['#play, #play-inactive, #pause-play', 'TutoPlay'],
  ['#speak, #speak-inactive', 'TutoSpeak'],
  ['#next-btn', 'TutoNextImage'],
  ['#previous-btn', 'TutoPrevImage'],
]

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  ...toolbar.map(([element, key]): TourStep => ({ element, key, position: 'bottom' })),
  ...page.map(([element, key]): TourStep => ({ element, key, position: 'left' })),
]
