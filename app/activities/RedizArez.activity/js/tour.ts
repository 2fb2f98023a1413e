import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutorialWelcome' },
  { element: '#network-button', position: 'bottom', key: 'TutorialNetwork' },
  { element: '#model-button', position: 'bottom', key: 'TutorialModel' },
  { element: '#settings-button', position: 'bottom', key: 'TutorialSettings' },
  { element: '#color-button-fill', position: 'bottom', key: 'TutorialColor' },
  { element: '#zoom-button', position: 'bottom', key: 'TutorialZoom' },
  { element: '#image-button', position: 'bottom', key: 'TutorialImage' },
  { element: '#orientation-buttons', position: 'bottom', key: 'TutorialOrientation' },
  { element: '#fullscreen-button', position: 'bottom', key: 'FullScreen' },
]
