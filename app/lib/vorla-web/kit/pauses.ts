const pause = 2000
const between = 30_000

/**
 * Calls back when the child has done nothing for two seconds, and not again before thirty have passed. Never
 * while she holds something: the work may take long enough to stop a stroke. What it gives ends the waiting, and
 * tells whether she has done something since.
 */
export function onPause(callback: () => void): () => boolean {
  const held = new Set<number>()
  let last = Date.now()
  let timer: ReturnType<typeof setTimeout> | undefined

  function callBack() {
    timer = undefined
    last = Date.now()
    callback()
  }

  function notice(event: Event) {
    if (event instanceof PointerEvent) {
      if (event.buttons > 0) held.add(event.pointerId)
      else held.delete(event.pointerId)
    }
    clearTimeout(timer)
    timer = held.size > 0 ? undefined : setTimeout(callBack, Math.max(pause, last + between - Date.now()))
  }
  for (const type of [
    'pointerdown',
    'pointermove',
    'pointerup',
    'pointercancel',
    'keydown',
    'keyup',
    'input',
  ])
    window.addEventListener(type, notice, { capture: true, passive: true })

  return () => {
    const isDue = timer !== undefined
    clearTimeout(timer)
    timer = undefined
    return isDue
  }
}
