/*
 * Lists the tour in the order in which it is shown: a general word, the board, then the buttons.
 */
import type { TourStep } from 'vorla-web/tour'

/**
 * `button('pen', 'TutoPen')` points at `#pen-button`, so the ids have to match the page.
 */
const button = (id: string, key: string): TourStep => ({ element: `#${id}-button`, position: 'bottom', key })

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#viewport', position: 'top', key: 'TutoBoard' },
  button('circle', 'TutoCircle'),
  button('box', 'TutoBox'),
  button('triangle', 'TutoTriangle'),
  button('polygon', 'TutoPolygon'),
  button('pen', 'TutoPen'),
  button('gravity', 'TutoGravity'),
  button('sensor', 'TutoSensor'),
  button('apple', 'TutoApple'),
  button('water', 'TutoWater'),
  button('clear', 'TutoClear'),
  button('run', 'TutoPause'),
]
