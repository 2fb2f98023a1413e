/*
 * Lists the steps of the guided tour through the comic editor, as plain data for the tour code of
 * vorla-web.
 */
import type { TourStep } from 'vorla-web/tour'

/**
 * The first step names no element and has a single key; the others point at an element by its id
 * and carry a pair of keys. An id renamed in the page must be renamed here as well, since the
 * compiler doesn't check these selectors.
 */
export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#previous-button', position: 'bottom', key: ['Previous', 'TutoPreviousExplanation'] },
  { element: '#next-button', position: 'bottom', key: ['Next', 'TutoNextExplanation'] },
  { element: '#add-button', position: 'bottom', key: ['TutoAddPage', 'TutoAddPageExplanation'] },
  { element: '#add-globe', position: 'bottom', key: ['AddAglobe', 'TutoAddGlobeExplanation'] },
  { element: '#text-button', position: 'bottom', key: ['TutoEditText', 'TutoEditTextExplanation'] },
  { element: '#sort-button', position: 'bottom', key: ['TutoSortBoxes', 'TutoSortBoxesExplanation'] },
  { element: '#clean-all-button', position: 'bottom', key: ['TutoCleanAll', 'TutoCleanAllExplanation'] },
  { element: '#image-save', position: 'bottom', key: ['TutoImageSave', 'TutoImageSaveExplanation'] },
  { element: '#page-counter', position: 'left', key: ['TutoPageCounter', 'TutoPageCounterExplanation'] },
  { element: '#stop-button', position: 'left', key: ['TutoStop', 'TutoStopExplanation'] },
]
