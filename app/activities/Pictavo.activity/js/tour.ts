import { text } from 'vorla-web/components/text'
import type { TourStep } from 'vorla-web/tour'

const buttons = [
  ['previous-button', 'Previous', 'TutoPreviousExplanation'],
  ['next-button', 'Next', 'TutoNextExplanation'],
  ['add-button', 'TutoAddPage', 'TutoAddPageExplanation'],
  ['add-globe', 'AddAglobe', 'TutoAddGlobeExplanation'],
  ['text-button', 'TutoEditText', 'TutoEditTextExplanation'],
  ['sort-button', 'TutoSortBoxes', 'TutoSortBoxesExplanation'],
  ['clean-all-button', 'TutoCleanAll', 'TutoCleanAllExplanation'],
  ['image-save', 'TutoImageSave', 'TutoImageSaveExplanation'],
  ['page-counter', 'TutoPageCounter', 'TutoPageCounterExplanation'],
  ['stop-button', 'TutoStop', 'TutoStopExplanation'],
] as const

export const tour = (): TourStep[] => [
  { key: 'TutoExplain' },
  ...buttons.map(([id, title, intro]): TourStep => ({
    element: `#${id}`,
    position: id === 'page-counter' || id === 'stop-button' ? 'left' : 'bottom',
    title: text(title),
    intro: text(intro),
  })),
]
