/**
 * Children press twice where once is enough, and the first press may have put something else there. So
 * the second press of a double one counts only for the control that had the first.
 */
export function dropSecondPresses(page: Window): void {
  let pressed: Element | null = null

  function follow(event: MouseEvent) {
    const control = (event.target as Element).closest?.('label, button, a, input') ?? null
    if (event.detail < 2) pressed = control
    else if (control !== pressed) {
      event.preventDefault()
      event.stopImmediatePropagation()
    }
  }

  // With the button going down the keyboard moves on, and a question that loses it closes.
  page.addEventListener('mousedown', follow, true)
  page.addEventListener('click', follow, true)
}
