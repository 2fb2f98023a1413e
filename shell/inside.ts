/**
 * Runs in every page before its own scripts, so that neither a key nor the mouse leads out of the program. It is
 * sent as text, so it uses nothing from outside.
 */
export function keepInside(view: Window, o: { isDocument?: boolean; debug?: boolean }): void {
  // These keys open the browser's own windows, bars and boxes, which lead on to all its settings. So does its
  // search, since no page hears what is pressed there.
  const leadOut = [
    /^(F[137]|Shift\+(F3|Escape)|Alt\+Shift\+P|Ctrl\+([NTJHODUSFG]|Shift\+([NTOBDMAG]|Delete)))$/,
  ]
  // A document may be printed, but the kiosk would never let it go from the full screen.
  leadOut.push(o.isDocument ? /^F11$/ : /^Ctrl\+(Shift\+)?P$/)
  if (!o.debug) leadOut.push(/^(F12|Ctrl\+Shift\+[CIJ])$/)

  const isText = (target: EventTarget | null) =>
    (target as HTMLElement).isContentEditable || !!(target as HTMLElement).closest('input, textarea')
  // So does its menu; only a text needs it, to copy and paste.
  view.addEventListener('contextmenu', (event) => {
    if (!isText(event.target)) event.preventDefault()
  })
  // A file from a system dialog would open in a window of the browser when dropped here.
  view.addEventListener('dragover', (event) => {
    if (event.defaultPrevented || isText(event.target)) return
    event.preventDefault()
    event.dataTransfer!.dropEffect = 'none'
  })
  // The page has heard the keys by then.
  view.addEventListener('keydown', (event) => {
    const { ctrlKey, metaKey, altKey, shiftKey, keyCode, key } = event
    // The browser goes by the code, whatever letters the keyboard writes.
    const name = keyCode >= 65 && keyCode <= 90 ? String.fromCharCode(keyCode) : key
    const pressed = `${ctrlKey || metaKey ? 'Ctrl+' : ''}${altKey ? 'Alt+' : ''}${shiftKey ? 'Shift+' : ''}${name}`
    if (leadOut.some((keys) => keys.test(pressed))) event.preventDefault()
  })
  // The wheel with Ctrl, or two fingers on a touchpad, would zoom all pages, and nobody knows the way back.
  view.addEventListener('wheel', (event) => event.ctrlKey && event.preventDefault(), { passive: false })
  // The pages of a book are frames, which run no scripts of their own.
  view.document.addEventListener(
    'load',
    ({ target }) => {
      const frame = (target as HTMLElement).tagName === 'IFRAME' && (target as HTMLIFrameElement)
      if (frame && frame.contentDocument) keepInside(frame.contentWindow!, o)
    },
    true,
  )
}
