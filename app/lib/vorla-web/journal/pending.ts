let running = 0
let waiting: (() => void) | null = null
let lastFailure = -Infinity

/**
 * Announces a write; the function given back ends it. It counts until the current event is over, so
 * that a write which begins when this one has reported is seen without a gap.
 */
export function beginWrite(): () => void {
  running++
  return () =>
    setTimeout(() => {
      running--
      if (running > 0) return
      const callback = waiting
      waiting = null
      callback?.()
    })
}

/** After 50 ms, once nothing is being written. Only the last of several callers is called. */
export function waitPendingSave(callback: () => void): void {
  setTimeout(() => {
    if (running === 0) callback()
    else waiting = callback
  }, 50)
}

/** A new entry that the child asked for was not stored. */
export const noteFailedEntry = (): void => void (lastFailure = performance.now())
export const entryFailedSince = (time: number): boolean => lastFailure >= time
