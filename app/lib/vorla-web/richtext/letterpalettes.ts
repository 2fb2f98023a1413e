import type Toolbar from 'quill/modules/toolbar'
import { ColorPalette, type ColorPaletteOptions } from '../graphics/colorpalette'
import { ChoicePalette, choices, itemButton } from '../graphics/menupalette'
import { atFirstPress, Palette } from '../graphics/palette'
import type { Editor } from './editor'
import { fonts, larger, smaller } from './lettering'

/*
 * Buttons of a page's toolbar that change the letters at the cursor, and show what those are. Their titles name
 * the palettes; the pictures inside lie in the page's `icons`.
 */

/** The cursor stays in the text whatever is pressed, so that she can write on at once. */
export function keepCursorInText(): void {
  window.addEventListener('mousedown', (event) => {
    if ((event.target as Element).closest('.toolbar, .palette button')) event.preventDefault()
  })
}

/** The button raises "colorChange" when a colour is chosen. */
export function colourButton(
  editor: Editor,
  button: HTMLElement,
  format: 'color' | 'background',
  options?: ColorPaletteOptions,
): void {
  const palette = atFirstPress(
    button,
    () => new ColorPalette(button, button.title, { ...options, on: button }),
  )
  const usual = format === 'color' ? '#000000' : '#ffffff'
  let shown = ''
  const show = (colour: string) => {
    if (colour === shown) return // as with most letters that are typed
    shown = colour
    button.style.setProperty('--chosen', colour)
  }
  button.classList.add('letter-colour')
  show(usual)
  onCursor(editor, format, usual, show)
  button.addEventListener('click', () => palette().setColor(shown, true))
  button.addEventListener('colorChange', () => {
    const colour = palette().getColor()
    editor.format(format, colour, 'user')
    show(colour)
  })
}

/** The button raises "fontChange" when a font is chosen. */
export function fontButton(editor: Editor, button: HTMLElement): void {
  const makePalette = () =>
    new ChoicePalette(button, button.title, {
      id: 'fontpalette',
      event: 'fontChange',
      on: button,
      layout: 'pictures',
      items: fonts.map(({ value, family }) => ({
        id: `font-${value}`,
        value,
        label: family,
        icon: `icons/font-${value === 'comic' ? 'comic-sans' : value.toLowerCase()}.svg`,
      })),
    })
  const palette = atFirstPress(button, makePalette)
  let shown = 'arial'
  onCursor(editor, 'font', shown, (font) => (shown = font))
  button.addEventListener('click', () => palette().select(shown, true))
  button.addEventListener('fontChange', () => editor.format('font', palette().value, 'user'))
}

export function sizeButtons(editor: Editor, up: HTMLElement, down: HTMLElement): void {
  const change = (next: (size: unknown) => string | null) => () => {
    const size = next(editor.getFormat()['size'])
    if (size) editor.format('size', size, 'user')
  }
  up.addEventListener('click', change(larger))
  down.addEventListener('click', change(smaller))
}

export interface FormatItem {
  id: string
  label: string
  format: string
  value?: string
  /** Its picture, if not named like itself. */
  icon?: string
}

/** Buttons that show and switch formats such as "bold". */
export function formatButton(editor: Editor, button: HTMLElement, formats: FormatItem[]): void {
  atFirstPress(button, () => {
    const palette = new Palette(button, button.title)
    const toolbar = editor.getModule('toolbar') as Toolbar
    const buttons = formats.map(({ id, label, format, value, icon = id }) => {
      const made = itemButton({ id, label, icon: `icons/${icon}.svg` }, false)
      made.classList.add(`ql-${format}`)
      if (value) made.value = value
      toolbar.attach(made)
      made.addEventListener('click', () => palette.popDown())
      return made
    })
    toolbar.update(editor.getSelection())
    palette.setContent([choices(buttons)])
    return palette
  })
}

/** Tells what the letters at the cursor have, and so the next ones. */
function onCursor(editor: Editor, format: string, usual: string, show: (value: string) => void) {
  editor.on('editor-change', () => {
    const range = editor.getSelection()
    const value = range && (editor.getFormat(range)[format] ?? usual)
    if (typeof value === 'string') show(value)
  })
}
