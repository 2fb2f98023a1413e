import type { Pair } from 'vorla-web/colors'
import type { TourStep } from 'vorla-web/tour'
import { lesson } from './drawing'

/** What the rule does, each shown on a few cells. */
const lessons = {
  TutoUnder: ['00000', '00000', '01100', '00000', '00000'],
  TutoNext: ['00000', '01100', '01100', '00000', '00000'],
  TutoOver: ['00000', '00100', '01110', '00100', '00000'],
  TutoReproduction: ['00000', '01100', '01000', '00000', '00000'],
}

export const tour = (pair: Pair): TourStep[] => [
  { key: 'TutoExplain' },
  { element: '#board', position: 'top', key: 'TutoCanvas' },
  ...Object.entries(lessons).map(([key, cells]) => ({ key, picture: lesson(cells, pair) })),
  { element: '#generation', key: 'TutoCount' },
  { element: '#play-pause', key: 'TutoRun' },
  { element: '#speed-button', key: 'TutoSpeed' },
  { element: '#size-button', key: 'TutoSize' },
  { element: '#deadCells-button', key: 'TutoDeadCells' },
  { element: '#random', key: 'TutoRandom' },
  { element: '#glider', key: 'TutoGlider' },
  { element: '#no', key: 'TutoNo' },
  { element: '#clear', key: 'TutoClear' },
]
