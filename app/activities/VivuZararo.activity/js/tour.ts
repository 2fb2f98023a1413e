import type { TourStep } from 'vorla-web/tour'

const lights: TourStep[] = [
  { key: 'TutoGridWelcome' },
  { element: '#grid', position: 'top', key: 'TutoGridBoard' },
  { element: '#list-button', position: 'bottom', key: 'TutoGridTemplateButton' },
  { element: '#playpause-button', position: 'bottom', key: 'TutoGridPlayButton' },
  { element: '#settings-button', position: 'bottom', key: 'TutoGridSettingsButton' },
  { element: '#speed-button', position: 'bottom', key: 'TutoGridSpeedButton' },
  { element: '#text-button', position: 'bottom', key: 'TutoGridTextButton' },
  { element: '#zoom-button', position: 'bottom', key: 'TutoGridZoomButton' },
  { element: '#network-button', position: 'bottom', key: 'TutoGridNetworkButton' },
]

const editor: TourStep[] = [
  { key: 'TutoDetailWelcome' },
  { element: '#drop-icons-zone', position: 'right', key: 'TutoDetailDropIcon' },
  { element: '#drag-icons-zone', position: 'top', key: 'TutoDetailDragIcon' },
  { element: '#delete-icons-button', position: 'bottom', key: 'TutoDetailDeleteIcon' },
  { element: '#drop-colors-zone', position: 'left', key: 'TutoDetailDropColor' },
  { element: '#drag-colors-zone', position: 'top', key: 'TutoDetailDragColor' },
  { element: '#delete-colors-button', position: 'left', key: 'TutoDetailDeleteColor' },
  { element: '#settings-button', position: 'bottom', key: 'TutoDetailGridButton' },
]

export const tour = (isEditing: boolean): TourStep[] => (isEditing ? editor : lights)
