let running = 0
let slowOnes = 0
let lastFailure = -Infinity
const waiting = new Set<() => void>()
let waitingPage: (() => void) | null = null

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
      const callbacks = [...waiting]
      waiting.clear()
      callbacks.forEach((callback) => callback())
    })
}

/**
 * Keeps the page open after stop until this has ended, such as a recording that is being stored. What is slow, such
 * as a document of many pages, gets more time.
 */
export async function keepOpen(work: Promise<unknown>, { slow = false } = {}): Promise<void> {
  const end = beginWrite()
  if (slow) slowOnes++
  try {
    await work
  } catch (error) {
    console.error('Something was not stored:', error)
    noteFailure()
  } finally {
    if (slow) slowOnes--
    end()
  }
}

export const isSlow = (): boolean => slowOnes > 0

/** In milliseconds: a line in a full classroom may hang for two seconds. */
const longestGoodbye = 4000

/** After stop, the page stays for a moment while this is true: the others get what the child has done last. */
export function stayWhile(isWaiting: () => boolean): void {
  window.addEventListener('activityStop', () => {
    const end = performance.now() + longestGoodbye
    const wait = async () => {
      while (isWaiting() && performance.now() < end) await new Promise((resolve) => setTimeout(resolve, 20))
    }
    void keepOpen(wait())
  })
}

/** As soon as nothing is being written, after a while in which pages may begin to. */
export async function allWritten(grace = 50): Promise<void> {
  if (grace) await new Promise((resolve) => setTimeout(resolve, grace))
  if (running > 0) await new Promise<void>((resolve) => waiting.add(resolve))
}

/** The same for pages: only the last of several callers is called. */
export function waitPendingSave(callback: () => void): void {
  waitingPage = callback
  void allWritten().then(() => {
    const last = waitingPage
    waitingPage = null
    last?.()
  })
}

/** Something that the child wanted to keep was not stored. */
export const noteFailure = (): void => void (lastFailure = performance.now())
export const failedSince = (time: number): boolean => lastFailure >= time
