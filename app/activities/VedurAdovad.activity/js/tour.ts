/*
 * Lists the steps of a guided tour in their order. The first points at nothing; the others name an
 * element by its id, which has to match the page.
 */
import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#item0', key: 'TutoBook', position: 'right' },
  { element: '#library-button', key: 'TutoLibraryButton', position: 'bottom' },
  { element: '#contents-button', key: 'TutoContentsButton', position: 'bottom' },
  { element: '#settings-button', key: 'TutoSettingsButton', position: 'bottom' },
  { element: '#fullscreen-button', key: 'TutoFullscreenButton', position: 'bottom' },
  { element: '#left', key: 'TutoPrevButton', position: 'right' },
  { element: '#right', key: 'TutoNextButton', position: 'left' },
]
