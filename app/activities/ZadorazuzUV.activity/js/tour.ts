/*
 * Lists the stops of the guided tour as data, in the order of the array; each pairs a text key
 * with the element it points at, except the first, which has no element.
 */
import type { TourStep } from 'vorla-web/tour'

/**
 * The stops from '#textvalue' to '#fontminus-button' belong to the idea bar, so activity.ts
 * switches to 'nodetext' and chooses an idea before it hands out this list.
 */
export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#canvas', key: 'TutoBoard', position: 'top' },
  { element: '#activity-button', key: 'TutoActivity' },
  { element: '#nodetext-button', key: 'TutoNode' },
  { element: '#link-button', key: 'TutoLink' },
  { element: '#delete-button', key: 'TutoRemove' },
  { element: '#undo-button', key: 'TutoUndo' },
  { element: '#redo-button', key: 'TutoRedo' },
  { element: '#zoom-button', key: 'TutoZoom' },
  { element: '#png-button', key: 'TutoPng' },
  { element: '#textvalue', key: 'TutoText' },
  { element: '#foreground-button', key: 'TutoForeground' },
  { element: '#background-button', key: 'TutoBackground' },
  { element: '#bold-button', key: 'TutoBold' },
  { element: '#italics-button', key: 'TutoItalic' },
  { element: '#font-button', key: 'TutoFont' },
  { element: '#fontplus-button', key: 'TutoFontPlus' },
  { element: '#fontminus-button', key: 'TutoFontMinus' },
  { element: '#stop-button', key: 'TutoStop' },
]
