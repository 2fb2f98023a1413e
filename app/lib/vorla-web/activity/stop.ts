import { sendMessage } from '../bus'
import { environment } from '../env'
import { allWritten, failedSince, isSlow } from '../journal/pending'
import { notice } from '../notice'
import presence from '../presence'
import { leaveWithChild } from '../tabs'
import { say } from '../texts'
import { getDatastoreObject } from './entry'
import { traceStats } from './statistics'

const longestWait = 10_000
const longestSlowWait = 120_000
const pauseAfterFailure = 2000
const longestQuestion = 3000
const warningHolds = 60_000

/**
 * - `working`: the child is at work.
 * - `closing`: she has pressed stop, and the page waits until everything is stored.
 * - `leaving`: nothing is saved any more.
 * - `staying`: it can't close now; the button rests while she reads why.
 */
let state: 'working' | 'closing' | 'leaving' | 'staying' = 'working'
/** When she pressed stop; what fails after that keeps the page open once. */
let pressedAt: number | null = null
/** When she was told that something was not saved. */
let warnedAt = -Infinity
let stopButton: HTMLButtonElement | null = null
/** How long the page may take to begin saving, if not as long as usual. */
let grace: number | undefined
let waited = false

/** Whatever the page saves at stop has begun when its handlers have run. */
export const savesAtOnce = (): void => void (grace = 0)

/** Whether the page is on its way out: nothing is saved any more. */
export const isLeaving = (): boolean => state === 'leaving'

/** Whether she has pressed stop, and the page waits until everything is stored. */
export const isClosing = (): boolean => state === 'closing'

/**
 * Whether this stop follows a slow one: while others go on, each slow one would call for the next. Or one that has
 * failed: the next press leaves, and may not rely on what has not ended.
 */
export const hasWaited = (): boolean => waited || performance.now() < warnedAt + warningHolds

leaveWithChild()

// A page that fails before its set-up would lock the child in; nothing of hers is there yet.
window.addEventListener('click', ({ target }) => {
  if (!stopButton && (target as Element).closest('#stop-button')) sendMessage('activity.close')
})

export function bindStopButton(button: HTMLButtonElement): void {
  stopButton = button
  // A second press would save, and export, everything twice. A disabled button would need to be drawn first, which
  // holds up a slow machine.
  window.addEventListener(
    'click',
    (event) => {
      if (state !== 'working' && button.contains(event.target as Node)) event.stopImmediatePropagation()
    },
    { capture: true },
  )
  // The page's own handlers of this click save its state: the timer lets all of them run first.
  button.addEventListener('click', () => setTimeout(stop))
}

function stop() {
  if (state !== 'working') return
  pressedAt = performance.now()
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.closest('#activity-palette')) activeElement.blur()

  const event = new CustomEvent('activityStop', { cancelable: true, detail: { cancelable: true } })
  // Then the page saves by itself and calls `close`.
  if (!window.dispatchEvent(event)) return
  const entry = getDatastoreObject()
  if (entry.forgotten) {
    console.error('The stored state was loaded, but never accepted: the new state is not saved')
  }
  entry.save()
  close()
}

/** Waits until everything is stored, then goes back to the host. The callback is never called. */
export function close(_callback?: () => void): void {
  if (state !== 'working') return
  state = 'closing'
  void leaveWhenSaved(pressedAt ?? performance.now())
}

export function closeWithoutSaving(): void {
  close()
  if (state === 'closing') state = 'leaving'
}

async function leaveWhenSaved(since: number) {
  const isWarned = since < warnedAt + warningHolds
  const slow = isSlow()
  if (slow && stopButton) stopButton.ariaBusy = 'true'
  const inTime = await Promise.race([
    allWritten(grace).then(() => true),
    new Promise<false>((resolve) => setTimeout(() => resolve(false), slow ? longestSlowWait : longestWait)),
  ])
  if (stopButton) stopButton.ariaBusy = null
  const failed = !inTime || getDatastoreObject().lastSaveFailed || failedSince(since)
  pressedAt = null
  // The child may free some space or copy her work; the next press leaves whatever happens.
  if (failed && !isWarned) {
    warnedAt = performance.now()
    return stay('notSaved')
  }
  if (slow && !failed && !isLeaving()) {
    // She may have gone on working meanwhile.
    state = 'working'
    waited = true
    stop()
    waited = false
    return
  }
  if (!(await isHostThere())) return stay('serverAway')
  state = 'leaving'
  traceStats('activity', 'stop', environment().objectId, null)
  sendMessage('activity.close')
}

/** In a browser the host comes from a server. While the line to the others stands, it is there. */
export async function isHostThere(): Promise<boolean> {
  if (window.desktop || (presence.isConnected() && navigator.onLine)) return true
  const question = {
    method: 'HEAD',
    cache: 'no-store',
    signal: AbortSignal.timeout(longestQuestion),
  } as const
  return fetch(location.href, question).then(
    () => true,
    () => false,
  )
}

function stay(reason: 'notSaved' | 'serverAway') {
  state = 'staying'
  notice(say(reason), { ms: 5000 })
  if (stopButton) stopButton.disabled = true
  setTimeout(() => {
    state = 'working'
    if (stopButton) stopButton.disabled = false
  }, pauseAfterFailure)
}
