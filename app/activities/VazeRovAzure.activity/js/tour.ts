import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#takeGameApp_box', position: 'top', key: 'TutoBoard' },
  { element: '#new-game-button', position: 'bottom', key: 'TutoNewgame' },
  { element: '#level-easy-button', position: 'bottom', key: 'TutoEasy' },
  { element: '#level-medium-button', position: 'bottom', key: 'TutoMedium' },
  { element: '#level-hard-button', position: 'bottom', key: 'TutoHard' },
  { element: '#switch-player-button', position: 'bottom', key: 'TutoSwitch' },
  { element: '#network-button', position: 'bottom', key: 'TutoNetwork' },
]
