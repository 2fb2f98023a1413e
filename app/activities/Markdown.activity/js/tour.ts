import type { TourStep } from 'vorla-web/tour'

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#wmd-input-second', key: 'TutoText' },
  { element: '#wmd-preview-second', key: 'TutoPreview' },
  { element: '#insertText', key: 'TutoInsert', position: 'bottom' },
  { element: '#wmd-bold-button-second', key: 'TutoBold', position: 'bottom' },
  { element: '#wmd-heading-button', key: 'TutoHeading', position: 'bottom' },
  { element: '#wmd-ulist-button', key: 'TutoList', position: 'bottom' },
  { element: '#wmd-link-button', key: 'TutoLink', position: 'bottom' },
  { element: '#wmd-undo-button', key: 'TutoUndo', position: 'bottom' },
  { element: '#wmd-showHideEditor-button', key: 'TutoSides', position: 'bottom' },
]
