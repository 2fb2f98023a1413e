import type { TourStep } from 'vorla-web/tour'

const below = (element: string, key: string): TourStep => ({ element, position: 'bottom', key })

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  below('#restart-button', 'TutoRestart'),
  below('#filter-button', 'TutoFilter'),
  below('#level-button', 'TutoLevel'),
  below('#time', 'TutoTime'),
  below('#score', 'TutoScore'),
  below('#question', 'TutoQuestion'),
  below('#choices', 'TutoChoices'),
  below('#network-button', 'TutoNetwork'),
]
