import Delta from 'quill-delta'
import { pictureFromJournal } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import { insertAtCursor, type Editor } from 'vorla-web/richtext/editor'
import {
  colourButton,
  fontButton,
  formatButton,
  keepCursorInText,
  sizeButtons,
  type FormatItem,
} from 'vorla-web/richtext/letterpalettes'

/** `name` is the key of what it is called. */
type Format = Omit<FormatItem, 'label'> & { name: string }

/** By the button that they drop down from. */
const formatPalettes: Record<string, Format[]> = {
  'format-text': [
    { id: 'bold', name: 'Bold', format: 'bold' },
    { id: 'italic', name: 'Italic', format: 'italic' },
    { id: 'underline', name: 'Underline', format: 'underline' },
    { id: 'strike', name: 'Strike', format: 'strike' },
  ],
  list: [
    { id: 'list-unordered', name: 'UnorderedList', format: 'list', value: 'bullet', icon: 'list' },
    { id: 'list-ordered', name: 'OrderedList', format: 'list', value: 'ordered' },
  ],
  paragraph: [
    { id: 'align-justify', name: 'JustifyLeft', format: 'align', value: 'justify' },
    { id: 'align-center', name: 'JustifyCenter', format: 'align', value: 'center' },
    { id: 'align-right', name: 'JustifyRight', format: 'align', value: 'right' },
  ],
}

const button = (id: string) => document.getElementById(id) as HTMLButtonElement

export function bindToolbar(editor: Editor, l10n: L10n): void {
  keepCursorInText()
  for (const [id, formats] of Object.entries(formatPalettes)) {
    const items = formats.map(({ name, ...format }) => ({ ...format, label: l10n.get(name) }))
    formatButton(editor, button(id), items)
  }
  colourButton(editor, button('color-button-1'), 'color')
  colourButton(editor, button('color-button-2'), 'background')
  fontButton(editor, button('font-button'))
  sizeButtons(editor, button('resize-inc'), button('resize-dec'))

  button('insert-picture').addEventListener('click', async () => {
    const picture = await pictureFromJournal()
    if (picture) insertAtCursor(editor, new Delta().insert({ image: picture.url }))
  })

  bindHistory(editor)
}

function bindHistory(editor: Editor) {
  const { history } = editor
  const undo = button('edit-undo')
  const redo = button('edit-redo')
  const showWhatIsLeft = () => {
    undo.disabled = history.stack.undo.length === 0
    redo.disabled = history.stack.redo.length === 0
  }
  // What is done with two presses is taken back with two, however fast they came.
  window.addEventListener('click', () => history.cutoff(), true)
  undo.addEventListener('click', () => history.undo())
  redo.addEventListener('click', () => history.redo())
  editor.on('text-change', showWhatIsLeft)
  showWhatIsLeft()
}
