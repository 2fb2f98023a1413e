import { notice } from '../notice'
import { say } from '../texts'

const readingTime = 3000
let going = false

/** Ends the activity as a press on stop does, when the child has read why. */
export function sendHome(why: string): void {
  if (going) return
  going = true
  notice(why, { ms: 2 * readingTime, replace: true })
  setTimeout(() => document.getElementById('stop-button')!.click(), readingTime)
}

/** For a third child at a game of two. */
export const sendThirdHome = (): void => sendHome(say('twoPlay'))
