import type { TourStep } from 'vorla-web/tour'

const steps: [key: string, element?: string][] = [
  ['TutoExplain'],
  ['TutoColorsButtonFill', 'colors-button-fill'],
  ['TutoColorsButtonStroke', 'colors-button-stroke'],
  ['TutoUndo', 'undo-button'],
  ['TutoRedo', 'redo-button'],
  ['TutoSize', 'size-button'],
  ['TutoPen', 'pen-button'],
  ['TutoEraser', 'eraser-button'],
  ['TutoStamps', 'stamps-button'],
  ['TutoText', 'text-button'],
  ['TutoInsertimage', 'insertimage-button'],
  ['TutoDrawings', 'drawings-button'],
  ['TutoBucket', 'bucket-button'],
  ['TutoFilters', 'filters-button'],
  ['TutoCopy', 'copy-button'],
  ['TutoPaste', 'paste-button'],
  ['TutoSaveImageButton', 'save-image-button'],
  ['TutoClear', 'clear-button'],
  ['TutoNetwork', 'network-button'],
]

/** Leads along the buttons that the window has room for. */
export const tour = (): TourStep[] =>
  steps
    .filter(([, id]) => !id || document.getElementById(id)?.getClientRects().length)
    .map(([key, id]) => ({ key, element: id && `#${id}`, position: 'bottom' }))
