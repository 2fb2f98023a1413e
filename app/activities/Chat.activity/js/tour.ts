import { text } from 'vorla-web/components/text'
import type { TourStep } from 'vorla-web/tour'

/** Steps about what only a shared chat has drop out while the child is alone. */
export const tour = (): TourStep[] => [
  { title: text('TutoExplainTitle'), intro: text('TutoExplainContent') },
  {
    element: '#network-button',
    position: 'bottom',
    title: text('TutoNetworkTitle'),
    intro: text('TutoNetworkContent'),
  },
  {
    element: '#clear-button',
    position: 'bottom',
    title: text('TutoClearChat'),
    intro: text('TutoClearChatContent'),
  },
  {
    element: '#stop-button',
    position: 'bottom',
    title: text('TutoStopTitle'),
    intro: text('TutoStopContent'),
  },
  { element: '.chat-input', title: text('TutoMessageTitle'), intro: text('TutoMessageContent') },
  { element: '#insert-journal', title: text('ImageTitle'), intro: text('TutoImageContent') },
  { element: '.emojis-container', title: 'Emojis', intro: text('TutoEmojisContent') },
]
