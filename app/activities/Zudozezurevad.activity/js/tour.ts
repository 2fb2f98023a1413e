import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#add-button', position: 'bottom', key: 'TutoAdd' },
  { element: '#minus-button', position: 'bottom', key: 'TutoMinus' },
  { element: '#const-button', position: 'bottom', key: 'TutoConst' },
  { element: '#star-button', position: 'bottom', key: 'TutoStar' },
  { element: '#location-button', position: 'bottom', key: 'TutoLocation' },
  { element: '#world-button', position: 'bottom', key: 'TutoWorld' },
  { element: '#view-button', position: 'bottom', key: 'TutoView' },
  { element: '.starmap_clock', position: 'bottom', key: 'TutoTime' },
]
