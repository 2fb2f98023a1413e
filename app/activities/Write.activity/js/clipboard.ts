import type Delta from 'quill-delta'
import { insertAtCursor, type Editor } from 'vorla-web/richtext/editor'

/** The buttons for copying and pasting. Browsers may refuse to paste by a button: then it is what was copied here. */
export function bindClipboard(editor: Editor): void {
  let copied: Delta | null = null

  function keep() {
    const range = editor.getSelection()
    if (range?.length) copied = editor.getContents(range.index, range.length)
  }

  editor.root.addEventListener('copy', keep)
  editor.root.addEventListener('cut', keep, true)
  document.getElementById('edit-copy')!.addEventListener('click', () => {
    editor.focus()
    keep()
    document.execCommand('copy')
  })
  document.getElementById('edit-paste')!.addEventListener('click', () => {
    editor.focus()
    if (!document.execCommand('paste') && copied) insertAtCursor(editor, copied)
  })
}
