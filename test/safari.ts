/** Safari gives the focus to no button, link or box that is pressed, but to what lies around it, or to nothing. */
export function safariFocus() {
  window.addEventListener('mousedown', (event) => {
    if (event.defaultPrevented || event.button) return
    const pressed = (event.composedPath()[0] as Element).closest?.<HTMLElement>(
      'button, a[href], input, select, textarea, [tabindex], [contenteditable], summary',
    )
    if (!pressed || pressed.hasAttribute('tabindex') || pressed.isContentEditable || pressed.draggable) return
    const refused =
      'button, a[href], summary, input[type=button], input[type=submit], input[type=checkbox], input[type=radio], input[type=file]'
    if (!pressed.matches(refused)) return
    event.preventDefault()
    const around = pressed.parentElement?.closest<HTMLElement>('[tabindex], [contenteditable=true]')
    if (around) around.focus({ preventScroll: true })
    else (document.activeElement as HTMLElement | null)?.blur()
  })
}
