/** Narrower, the editor has no room for its stage. */
const leastWidth = 1024

/** Small screens show the whole editor, only smaller; larger ones as it is. */
export function fitScreen(viewport: HTMLMetaElement): void {
  const lying = matchMedia('(orientation: landscape)')
  const fit = () => {
    const sides = [screen.width, screen.height] // some devices don't turn them
    const width = lying.matches ? Math.max(...sides) : Math.min(...sides)
    viewport.content = `width=${Math.max(leastWidth, width)}`
  }
  lying.addEventListener('change', fit)
  fit()
}

/**
 * Lets two fingers zoom the page. The editor keeps a touch to itself from its beginning, which would rule that out:
 * here it only keeps what a single finger does from then on, and the click after it.
 */
export function letFingersZoom(editor: HTMLElement): void {
  let kept = false
  const hear = (type: 'touchstart' | 'touchmove' | 'touchend', listener: (event: TouchEvent) => void) =>
    editor.addEventListener(type, listener, { capture: true, passive: false })

  hear('touchstart', (event) => {
    if (event.touches.length > 1) return event.stopPropagation()
    kept = false
    event.preventDefault = () => void (kept = true)
  })
  hear('touchmove', (event) => {
    if (event.touches.length > 1) event.stopPropagation()
    else keep(event)
  })
  hear('touchend', keep)

  function keep(event: TouchEvent) {
    if (!event.cancelable) event.preventDefault = () => {}
    else if (kept) event.preventDefault()
  }
}
