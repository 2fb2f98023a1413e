import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#calc-input-div', position: 'top', key: 'TutoInput' },
  { element: '#label-input', position: 'bottom', key: 'TutoLabel' },
  { element: '#results-zone', position: 'top', key: 'TutoResult' },
  { element: '#trigo-palette', position: 'bottom', key: 'TutoTrigo' },
  { element: '#algebra-palette', position: 'bottom', key: 'TutoAlgebra' },
  { element: '#base-palette', position: 'bottom', key: 'TutoBase' },
  { element: '#radian-degree-palette', position: 'bottom', key: 'TutoAngle' },
  { element: '#output-digits-palette', position: 'bottom', key: 'TutoOutput' },
  { element: '#calc-input', position: 'bottom', key: 'TutoFunction' },
]
