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

const button = (id: string) => document.getElementById(id)!

/** The buttons for letters. What a child chooses there goes with her from text to text. */
export function bindLetters(editor: Editor, l10n: L10n, { font, size }: Letters) {
  const chosen: Record<string, unknown> = { font, size }
  const remember = (format: string, source: Pick<EventTarget, 'addEventListener'>, event: string) =>
    source.addEventListener(event, () => (chosen[format] = editor.getFormat()[format]))

  keepCursorInText()
  const bigger = button('increase-font')
  const smaller = button('decrease-font')
  sizeButtons(editor, bigger, smaller)
  remember('size', bigger, 'click')
  remember('size', smaller, 'click')
  remember('font', fontButton(editor, button('font-button')), 'fontChange')
  remember('color', colourButton(editor, button('foreground-color-button'), 'color'), 'colorChange')
  remember('background', colourButton(editor, button('background-color-button'), 'background'), 'colorChange')
  formatButton(
    editor,
    button('format-text-button'),
    ['bold', 'italic', 'underline'].map((format, index) => ({
      id: `format-text-button-${index + 1}`,
      label: l10n.get(format),
      format,
      icon: format,
    })),
  )

  return {
    /** What the journal keeps of it. */
    letters: (): Letters => ({
      font: (chosen['font'] as string | undefined) ?? null,
      size: (chosen['size'] as string | undefined) ?? null,
    }),
    /** The next letters at the cursor look as she has chosen. */
    takeUp: () => continueIn(editor, chosen),
  }
}
