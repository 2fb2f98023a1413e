import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#activity-button', position: 'bottom', key: 'TutoActivityButton' },
  { element: '#toggle-grid-button', position: 'bottom', key: 'TutoToggleGridButton' },
  { element: '#toggle-hemisphere-button', position: 'bottom', key: 'TutoToggleHemisphereButton' },
  { element: '#save-image-button', position: 'bottom', key: 'TutoSaveImageButton' },
  { element: '#fullscreen-button', position: 'bottom', key: 'TutoFullScreenButton' },
  { element: '#panel-left', key: 'TutoPanelLeft' },
  { element: '#stop-button', position: 'bottom', key: 'TutoStopButton' },
]
