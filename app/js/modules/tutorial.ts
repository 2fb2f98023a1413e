import type { Tour } from 'vorla-web/tour'
import { constant } from '../platform'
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

/** Shared notes: something to begin with, for one child or many. */
const exampleActivity = 'org.brenmoor.dedarovarod'

/** The activity that the last tour presented: it opens with a tour of its own. */
export let activityId: string | null = null

/** Shows the guided tour of a screen, by its view id. */
export async function startTutorial(view: string, options: TourView = {}): Promise<Tour | undefined> {
  activityId = view === constant.homeview ? exampleActivity : null
  // Most starts of the program need no tour.
  const { runTour } = await import('../screens/tours')
  return runTour(view, options)
}
