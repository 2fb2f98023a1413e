import type { Activity } from './activities'

export interface TourView {
  startFromIndex?: number
  /** The list view's activities, as they stand on the screen. */
  activities?: Activity[]
  /** The login screen's step. */
  index?: number
  /** Whether the login screen creates an account. */
  createMode?: boolean
}

/** The activity that the last tour presented: it opens with a tour of its own. */
export let activityId: string | null = null

type Tours = Record<string, ((options: TourView) => Promise<unknown>) | undefined>
const tours: Tours = {}

/** Shows the guided tour of a screen, by its view id. */
export async function startTutorial(view: string, options: TourView = {}): Promise<unknown> {
  activityId = null
  const tour = tours[view]
  if (!tour) return void console.log('Tutorial not found for view:', view)
  return tour(options)
}
