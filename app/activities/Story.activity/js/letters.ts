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
  for (const [format, id] of [
    ['color', 'foreground-color-button'],
    ['background', 'background-color-button'],
  ] as const) {
    remember(format, colourButton(editor, button(id), format, colours), 'colorChange')
  }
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

  const takeUp = () => continueIn(editor, chosen)
  // Without a mouse, the cursor comes only with a press on the text.
  editor.root.addEventListener('click', () => editor.getLength() === 1 && takeUp())

  return {
    /** What the journal keeps of it. */
    letters: (): Letters => ({
      font: (chosen['font'] as string | undefined) ?? null,
      size: (chosen['size'] as string | undefined) ?? null,
    }),
    /** Another text is there: the next letters at its cursor, if there is one, look as she has chosen. */
    turn() {
      if (editor.hasFocus()) takeUp()
    },
  }
}
