/*
 * The steps of the tour in order; those with an element point at a button.
 */
import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#mode-button', position: 'bottom', key: 'TutoMode' },
  { element: '#color-button', position: 'bottom', key: 'TutoColor' },
  { element: '#run-button', key: 'TutoRun' },
  { element: '#zoom-button', key: 'TutoZoom' },
]
