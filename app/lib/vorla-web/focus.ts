/** Lets the Tab key go round inside a dialog, for what lies behind it waits. */
export function keepFocusInside(box: HTMLElement, event: KeyboardEvent): void {
  const stops = box.querySelectorAll<HTMLElement>(
    ':is(button, input, select, textarea):enabled:not([tabindex="-1"]), a[href], [tabindex="0"], [contenteditable="true"]',
  )
  const [first, last] = event.shiftKey
    ? [stops[stops.length - 1], stops[0]]
    : [stops[0], stops[stops.length - 1]]
  const focused = document.activeElement
  const isInside = focused !== box && box.contains(focused)
  if (isInside && focused !== last) return
  event.preventDefault()
  first?.focus()
}
