const pause = 2000
const between = 30_000

/**
 * Calls back when the child has done nothing for two seconds, and not again before thirty have passed. Never
 * while she holds something: the work may take long enough to stop a stroke. What it gives doesn't wait: it calls back
 * at once, if she has done something since.
 */
export function onPause(callback: () => void): () => void {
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
    clearTimeout(timer)
    if (timer !== undefined) callBack()
  }
}
