import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'Volume' },
  { element: '#tetra-button', key: 'AddTetrahedrons' },
  { element: '#cube-button', key: 'AddCubes' },
  { element: '#octa-button', key: 'AddOctahedrons' },
  { element: '#deca-button', key: 'AddDecahedrons' },
  { element: '#dodeca-button', key: 'AddDodecahedron' },
  { element: '#icosa-button', key: 'AddIcosahedron' },
  { element: '#clear-button', key: 'RemoveVolumes' },
  { element: '#volume-button', key: 'SelectVolumeType' },
  { element: '#color-button-fill', key: 'ChangeVolumeColor' },
  { element: '#color-button-text', key: 'ChangeVolumeTextColor' },
  { element: '#bg-button', position: 'bottom', key: 'ChangeBoardBackground' },
  { element: '#zoom-button', key: 'ZoomInOut' },
  { element: '#throw-button', key: 'ThrowButton' },
  { element: '#sensor-button', key: 'SensorButton' },
  { element: '.arrow-container', key: 'RotateBoard' },
]
