import { sendMessage } from '../bus'
import { environment } from '../env'
import { allWritten, failedSince, isSlow } from '../journal/pending'
import { notice } from '../notice'
import presence from '../presence'
import { say } from '../texts'
import { getDatastoreObject } from './entry'
import { traceStats } from './statistics'

const longestWait = 10_000
const longestSlowWait = 120_000
const pauseAfterFailure = 2000
const longestQuestion = 3000

/** When the child pressed stop; what fails after that keeps the page open once. */
let pressedAt: number | null = null
let stopButton: HTMLButtonElement | null = null
let stopping = false
let closing = false
let warned = false
let leaving = false
/** How long the page may take to begin saving, if not as long as usual. */
let grace: number | undefined

/** Whatever the page saves at stop has begun when its handlers have run. */
export const savesAtOnce = (): void => void (grace = 0)

/** Whether the page is on its way out: nothing is saved any more. */
export const isLeaving = (): boolean => leaving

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
      if (stopping && button.contains(event.target as Node)) event.stopImmediatePropagation()
    },
    { capture: true },
  )
  // The page's own handlers of this click save its state: the timer lets all of them run first.
  button.addEventListener('click', () => {
    if (!closing) setTimeout(stop)
  })
}

function stop() {
  if (closing || stopping) return
  stopping = true
  pressedAt = performance.now()
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && activeElement.closest('#activity-palette')) activeElement.blur()

  const event = new CustomEvent('activityStop', { cancelable: true, detail: { cancelable: true } })
  if (!window.dispatchEvent(event)) {
    // The page saves by itself and then calls `close`.
    stopping = false
    return
  }
  const entry = getDatastoreObject()
  if (entry.forgotten) {
    console.error('The stored state was loaded, but never accepted: the new state is not saved')
  }
  entry.save()
  close()
}

/** Waits until everything is stored, then goes back to the host. The callback is never called. */
export function close(_callback?: () => void): void {
  if (closing) return
  closing = true
  void leaveWhenSaved(pressedAt ?? performance.now())
}

export function closeWithoutSaving(): void {
  leaving = true
  close()
}

async function leaveWhenSaved(since: number) {
  const slow = isSlow() && !warned
  if (slow && stopButton) stopButton.ariaBusy = 'true'
  const inTime = await Promise.race([
    allWritten(grace).then(() => true),
    new Promise<false>((resolve) => setTimeout(() => resolve(false), slow ? longestSlowWait : longestWait)),
  ])
  if (stopButton) stopButton.ariaBusy = null
  const failed = !inTime || getDatastoreObject().lastSaveFailed || failedSince(since)
  pressedAt = null
  // The child may free some space or copy her work; the next press leaves whatever happens.
  if (failed && !warned) {
    warned = true
    return stay('notSaved')
  }
  if (slow && !leaving) {
    // She may have gone on working meanwhile.
    closing = stopping = false
    return stop()
  }
  if (!(await isHostThere())) return stay('serverAway')
  leaving = true
  traceStats('activity', 'stop', environment().objectId, null)
  sendMessage('activity.close')
}

/** In a browser the host comes from a server. While the line to the others stands, it is there. */
async function isHostThere(): Promise<boolean> {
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
  leaving = false
  notice(say(reason), { ms: 5000 })
  if (stopButton) stopButton.disabled = true
  setTimeout(() => {
    closing = stopping = false
    if (stopButton) stopButton.disabled = false
  }, pauseAfterFailure)
}
