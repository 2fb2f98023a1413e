import type { L10n } from 'vorla-web/l10n'
import type { TourStep } from 'vorla-web/tour'

const steps: [key: string, element?: string, position?: 'bottom'][] = [
  ['Volume'],
  ['AddTetrahedrons', '#tetra-button'],
  ['AddCubes', '#cube-button'],
  ['AddOctahedrons', '#octa-button'],
  ['AddDecahedrons', '#deca-button'],
  ['AddDodecahedron', '#dodeca-button'],
  ['AddIcosahedron', '#icosa-button'],
  ['RemoveVolumes', '#clear-button'],
  ['SelectVolumeType', '#volume-button'],
  ['ChangeVolumeColor', '#color-button-fill'],
  ['ChangeVolumeTextColor', '#color-button-text'],
  ['ChangeBoardBackground', '#bg-button', 'bottom'],
  ['ZoomInOut', '#zoom-button'],
  ['ThrowButton', '#throw-button'],
  ['SensorButton', '#sensor-button'],
  ['RotateBoard', '.arrow-container'],
]

export const tour = (l10n: L10n): TourStep[] =>
  steps.map(([key, element, position]) => ({
    element,
    position,
    title: l10n.get(`${key}Title`),
    intro: l10n.get(`${key}Intro`),
  }))
