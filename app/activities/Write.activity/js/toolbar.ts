import Delta from 'quill-delta'
import type Toolbar from 'quill/modules/toolbar'
import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette, choices, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import { pictureFromJournal } from 'vorla-web/kit/journal'
import type { L10n } from 'vorla-web/l10n'
import { insertAtCursor, type Editor } from 'vorla-web/richtext/editor'
import { fonts, larger, smaller } from 'vorla-web/richtext/lettering'

interface FormatButton {
  id: string
  /** Key of its name. */
  name: string
  format: string
  value?: string
  /** Its picture, if not named like itself. */
  icon?: string
}

/** By the button that they drop down from. */
const formatPalettes: Record<string, FormatButton[]> = {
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

const colours = {
  'color-button-1': { format: 'color', first: '#000000' },
  'color-button-2': { format: 'background', first: '#ffffff' },
}

const button = (id: string) => document.getElementById(id) as HTMLButtonElement

export function bindToolbar(editor: Editor, l10n: L10n): void {
  const format = (name: string, value: unknown) => editor.format(name, value, 'user')
  // The cursor stays in the text whatever is pressed, so that she can write on at once.
  window.addEventListener('mousedown', (event) => {
    if ((event.target as Element).closest('.toolbar, .palette button')) event.preventDefault()
  })

  for (const [id, formats] of Object.entries(formatPalettes)) formatPalette(editor, l10n, button(id), formats)

  for (const [id, { format: name, first }] of Object.entries(colours)) {
    const palette = new ColorPalette(button(id), button(id).title)
    let shown = ''
    const show = (colour: string) => {
      if (colour === shown) return // as with most letters that are typed
      shown = colour
      palette.setColor(colour, true)
      button(id).style.setProperty('--chosen', colour)
    }
    show(first)
    onCursor(editor, name, first, show)
    palette.addEventListener('colorChange', () => {
      const colour = palette.getColor()
      format(name, colour)
      show(colour)
    })
  }

  const fontPalette = new ChoicePalette(button('font-button'), button('font-button').title, {
    id: 'fontpalette',
    event: 'fontChange',
    layout: 'pictures',
    items: fonts.map(({ value, family }) => ({
      id: `font-${value}`,
      value,
      label: family,
      icon: `icons/font-${value === 'comic' ? 'comic-sans' : value.toLowerCase()}.svg`,
    })),
  })
  fontPalette.addEventListener('fontChange', () => format('font', fontPalette.value))
  onCursor(editor, 'font', 'arial', (font) => fontPalette.select(font, true))

  for (const [id, next] of [
    ['resize-inc', larger],
    ['resize-dec', smaller],
  ] as const) {
    button(id).addEventListener('click', () => {
      const size = next(editor.getFormat()['size'])
      if (size) format('size', size)
    })
  }

  button('insert-picture').addEventListener('click', async () => {
    const picture = await pictureFromJournal()
    if (picture) insertAtCursor(editor, new Delta().insert({ image: picture.url }))
  })

  bindHistory(editor)
}

/** Tells what the letters at the cursor have, and so the next ones. */
function onCursor(editor: Editor, format: string, usual: string, show: (value: string) => void) {
  editor.on('editor-change', () => {
    const range = editor.getSelection()
    const value = range && (editor.getFormat(range)[format] ?? usual)
    if (typeof value === 'string') show(value)
  })
}

/** Buttons that show and switch the formats at the cursor. */
function formatPalette(editor: Editor, l10n: L10n, invoker: HTMLElement, formats: FormatButton[]) {
  const palette = new Palette(invoker, invoker.title)
  const buttons = formats.map(({ id, name, format, value, icon = id }) => {
    const made = itemButton({ id, label: l10n.get(name), icon: `icons/${icon}.svg` }, false)
    made.classList.add(`ql-${format}`)
    if (value) made.value = value
    ;(editor.getModule('toolbar') as Toolbar).attach(made)
    made.addEventListener('click', () => palette.popDown())
    return made
  })
  palette.setContent([choices(buttons)])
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
