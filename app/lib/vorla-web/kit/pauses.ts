const pause = 2000
const between = 30_000

/**
 * Calls back when the child has done nothing for two seconds, and not again before thirty have passed. Never
 * while she holds something: the work may take long enough to stop a stroke.
 */
export function onPause(callback: () => void): void {
  const held = new Set<number>()
  let last = Date.now()
  let timer: ReturnType<typeof setTimeout>

  function notice(event: Event) {
    if (event instanceof PointerEvent) {
      if (event.buttons > 0) held.add(event.pointerId)
      else held.delete(event.pointerId)
    }
    clearTimeout(timer)
    if (held.size > 0) return
    timer = setTimeout(
      () => {
        last = Date.now()
        callback()
      },
      Math.max(pause, last + between - Date.now()),
    )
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
}
