export interface FrameLoopOptions {
  /** Goes on while a tour runs. */
  duringTour?: boolean
  /** A picture that comes late counts as this long, in milliseconds: after a pause nothing leaps. */
  longest?: number
}

/** Games wait while a child looks at the tour. */
export const isTourOpen = (): boolean => document.body.classList.contains('driver-active')

export interface FrameLoop {
  start(): void
  stop(): void
  readonly running: boolean
}

/**
 * Calls `step` before each picture with the milliseconds since the last one, at most `longest`. It rests while the
 * page is hidden, and while a tour runs, unless the game goes on behind it.
 */
export function frameLoop(
  step: (passed: number) => void,
  { duringTour = false, longest = 100 }: FrameLoopOptions = {},
): FrameLoop {
  let request = 0
  let last = 0

  function frame(now: number) {
    request = requestAnimationFrame(frame)
    const passed = Math.min(Math.max(0, now - last), longest)
    last = now
    if (duringTour || !isTourOpen()) step(passed)
  }

  return {
    start() {
      if (request) return
      last = performance.now()
      request = requestAnimationFrame(frame)
    },
    stop() {
      cancelAnimationFrame(request)
      request = 0
    },
    get running() {
      return request !== 0
    },
  }
}

/**
 * For rules that go in steps of equal length, on every screen: calls `step` once for each `every`
 * milliseconds that have passed. Gives the part of the next step that has passed already, for pictures between
 * two steps.
 */
export function inSteps(every: number | (() => number), step: () => void): (passed: number) => number {
  let waiting = 0
  return (passed) => {
    waiting += passed
    for (;;) {
      const length = typeof every === 'number' ? every : every()
      if (waiting < length) return waiting / length
      waiting -= length
      step()
    }
  }
}
