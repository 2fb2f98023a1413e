import type { L10n } from 'vorla-web/l10n'
import { continueIn, type Editor } from 'vorla-web/richtext/editor'
import {
  colourButton,
  fontButton,
  formatButton,
  keepCursorInText,
  sizeButtons,
} from 'vorla-web/richtext/letterpalettes'
import type { Letters } from './saved'

// prettier-ignore
const colours = {
  colours: [
    '#FF2B34', '#00EA11', '#005FE4',
    '#FF8F00', '#008009', '#00A0FF',
    '#FFFA00', '#A700FF', '#5E008C',
    '#000000', '#919496', '#ffffff',
  ],
  sliders: true,
}

const button = (id: string) => document.getElementById(id)!

/**
 * The buttons for letters. What a child chooses there goes with her from text to text: the function that comes
 * back is called for each of them.
 */
export function bindLetters(editor: Editor, l10n: L10n, letters: Letters): () => void {
  const remember = (format: keyof Letters, button: HTMLElement, event: string) =>
    button.addEventListener(event, () => {
      letters[format] = (editor.getFormat()[format] as string | undefined) ?? null
    })

  keepCursorInText()
  const bigger = button('increase-font')
  const smaller = button('decrease-font')
  sizeButtons(editor, bigger, smaller)
  remember('size', bigger, 'click')
  remember('size', smaller, 'click')
  const font = button('font-button')
  fontButton(editor, font)
  remember('font', font, 'fontChange')
  const foreground = button('foreground-color-button')
  colourButton(editor, foreground, 'color', colours)
  remember('color', foreground, 'colorChange')
  const background = button('background-color-button')
  colourButton(editor, background, 'background', colours)
  remember('background', background, 'colorChange')
  const formats = ['bold', 'italic', 'underline'].map((format, index) => ({
    id: `format-text-button-${index + 1}`,
    label: l10n.get(format),
    format,
    icon: format,
  }))
  formatButton(editor, button('format-text-button'), formats)

  const takeUp = () => continueIn(editor, { ...letters })
  // Without a mouse, the cursor comes only with a press on the text.
  editor.root.addEventListener('click', () => editor.getLength() === 1 && takeUp())
  return () => editor.hasFocus() && takeUp()
}
