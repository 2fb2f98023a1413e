import type { TourStep } from 'vorla-web/tour'

const controls: [element: string, key: string][] = [
  ['color-button-1', 'TutoForeground'],
  ['color-button-2', 'TutoBackground'],
  ['format-text', 'TutoFormat'],
  ['paragraph', 'TutoParagraph'],
  ['list', 'TutoList'],
  ['resize-inc', 'TutoIncrease'],
  ['font-button', 'TutoFont'],
  ['resize-dec', 'TutoDecrease'],
  ['insert-picture', 'TutoInsert'],
  ['super-script', 'TutoSuper'],
  ['sub-script', 'TutoSub'],
  ['edit-undo', 'TutoUndo'],
  ['edit-redo', 'TutoRedo'],
  ['edit-copy', 'TutoCopy'],
  ['edit-paste', 'TutoPaste'],
  ['export', 'TutoExport'],
  ['network-button', 'TutoNetwork'],
]

export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#canvas', key: 'TutoCanvas', position: 'top' },
  ...controls.map(([id, key]): TourStep => ({ element: `#${id}`, key, position: 'bottom' })),
]
