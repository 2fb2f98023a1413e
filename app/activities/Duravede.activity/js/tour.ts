import type { TourStep } from 'vorla-web/tour'

type Step = [key: string, element: string, position: TourStep['position']]

const buttons: Step[] = [
  ['TutoEditorTemplateButton', '#settings-button', 'bottom'],
  ['TutoFullscreenButton', '#fullscreen-button', 'bottom'],
]

const tracing: Step[] = [
  ['TutoLinesButton', '#lines-button', 'bottom'],
  ['TutoZoomButton', '#zoom-button', 'bottom'],
  ['TutoBackButton', '#back-button', 'right'],
  ['TutoEditorAddButton', '#add-stroke-button', 'left'],
  ['TutoEditorRemoveButton', '#remove-stroke-button', 'left'],
  ['TutoEditorAddPathButton', '#add-point-button', 'left'],
  ['TutoEditorRemovePathButton', '#remove-point-button', 'left'],
  ['TutoRestartButton', '#restart-button', 'left'],
  ['TutoNextButton', '#next-button', 'left'],
]

/** Leads through what is on view; steps whose button isn't there fall away. */
export function tour(inGrid: boolean, editing: boolean, ofWords: boolean): TourStep[] {
  const steps: Step[] = [['TutoTemplateButton', '#template-button', 'bottom']]
  if (inGrid) steps.push([editing ? 'TutoEditorItem' : 'TutoPlayerItem', '.model', 'right'])
  if (inGrid && editing) {
    steps.push(['TutoInsertImageButton', ofWords ? '#inserttext-button' : '#insertimage-button', 'bottom'])
  }
  steps.push(...buttons, ...(inGrid ? [] : tracing))
  return [
    ...(inGrid && !editing ? [{ key: 'TutoExplain' }] : []),
    ...steps.map(([key, element, position]) => ({ key, element, position })),
  ]
}
