import type { TourStep } from 'vorla-web/tour'

/** Steps about what only a shared chat has drop out while the child is alone. */
export const tour: TourStep[] = [
  { key: 'TutoExplain' },
  { element: '#network-button', position: 'bottom', key: 'TutoNetwork' },
  { element: '#clear-button', position: 'bottom', key: ['TutoClearChat', 'TutoClearChatContent'] },
  { element: '#stop-button', position: 'bottom', key: 'TutoStop' },
  { element: '.chat-input', key: 'TutoMessage' },
  { element: '#insert-journal', key: ['ImageTitle', 'TutoImageContent'] },
  { element: '.emojis-container', title: 'Emojis', key: 'TutoEmojis' },
]
