import type { TourStep } from 'vorla-web/tour'

const below = (element: string, key: string): TourStep => ({ element, position: 'bottom', key })

/** Only one of the play and pause buttons is there. */
export const tour: TourStep[] = [
  { key: 'Tuto' },
  { element: '#mainCanvas', position: 'top', backdrop: false, key: 'TutoBall' },
  { element: '#mainCanvas', position: 'top', key: 'TutoBallControls' },
  { element: '#slopeCanvas', position: 'top', backdrop: false, key: 'TutoSlope' },
  { element: '.log', position: 'right', key: 'TutoLog' },
  below('#play-button', 'TutoPlay'),
  below('#pause-button', 'TutoPlay'),
  below('#settings-button', 'TutoSettings'),
  below('#ball-button', 'TutoBallSelect'),
  below('#bg-button', 'TutoBgSelect'),
  below('#fractions-button', 'TutoFractionsMode'),
  below('#sectors-button', 'TutoSectorsMode'),
  below('#percents-button', 'TutoPercentsMode'),
]
