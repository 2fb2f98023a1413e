/*
 * Holds two guided tours, one for the street of homes and one for the page of a single family.
 * Each opens with a step that points at nothing and then goes from element to element. The
 * selectors have to match the page that is shown while the tour runs.
 */
import type { TourStep } from 'vorla-web/tour'

export const streetTour: TourStep[] = [
  { key: 'TutoListWelcome' },
  { element: '#street-button', key: 'TutoListIncome', position: 'bottom' },
  { element: '#family-button', key: 'TutoListFamily', position: 'bottom' },
  { element: '#things-button', key: 'TutoListThings', position: 'bottom' },
  { element: '#world-button', key: 'TutoListRegion', position: 'bottom' },
  { element: '.street .tile', key: 'TutoListPlace', position: 'right' },
]

export const familyTour: TourStep[] = [
  { key: 'TutoDetailView' },
  { element: '#family-photo', key: 'TutoDetailImage', position: 'right' },
  { element: '#family-description', key: 'TutoDetailDescription', position: 'left' },
  { element: '#family-things .tile', key: 'TutoDetailThings', position: 'top' },
  { element: '#family-goback', key: 'TutoDetailBack', position: 'right' },
]
