/*
 * Connects the controls of the idea bar to two callbacks and shows the current idea in them. Each
 * control reports only the fields it changes through onChange and leaves the idea itself alone;
 * the caller applies them and calls show() with the result. The idea last shown is kept, because
 * the bold, italic and size buttons work out their next value from it.
 */
import { ColorPalette } from 'vorla-web/graphics/colorpalette'
import { ChoicePalette } from 'vorla-web/graphics/menupalette'
import type { L10n } from 'vorla-web/l10n'
import { keepCursorInText } from 'vorla-web/richtext/letterpalettes'
import { families, largest, smallest, type Idea } from './ideas'
import { longestText } from './record'

const sizeStep = 2
const pictures = { Arial: 'arial', 'Comic Sans MS': 'comic-sans', Verdana: 'verdana' }

interface IdeaBarEvents {
  onChange(fields: Partial<Idea>): void
  /** Enter: her hands are free for the board. */
  onWritten(): void
}

/** The bar below the toolbar: what the current idea says and looks like. */
export function ideaBar(l10n: L10n, { onChange, onWritten }: IdeaBarEvents) {
  const part = <E extends HTMLElement = HTMLButtonElement>(id: string) => document.getElementById(id) as E
  const bar = part<HTMLElement>('sub-toolbar')
  const text = part<HTMLInputElement>('textvalue')
  const erase = part('erasetext-button')
  // Null while the bar is hidden; the flag and size buttons then do nothing.
  let shown: Idea | null = null

  text.placeholder = text.ariaLabel = l10n.get('typeText')
  text.maxLength = longestText
  const titles = {
    'erasetext-button': 'eraseTitle',
    'foreground-button': 'foregroundButtonTitle',
    'background-button': 'backgroundButtonTitle',
    'bold-button': 'boldButtonTitle',
    'italics-button': 'italicButtonTitle',
    'fontminus-button': 'fontMinusButtonTitle',
    'font-button': 'fontButtonTitle',
    'fontplus-button': 'fontPlusButtonTitle',
  }
  // The titles must be set before the palettes are made below, as those read them from their
  // buttons.
  for (const [id, key] of Object.entries(titles)) part(id).title = l10n.get(key)

  keepCursorInText()
  // Without the default of mousedown, a press on a button doesn't take the focus from the text
  // field, while its click still comes.
  bar.addEventListener('mousedown', (press) => press.target !== text && press.preventDefault())
  text.addEventListener('input', () => onChange({ text: text.value }))
  text.addEventListener('keydown', ({ key }) => key === 'Enter' && onWritten())
  erase.addEventListener('click', () => {
    onChange({ text: '' })
    text.focus()
  })

  const colours = (['colour', 'fill'] as const).map((field) => {
    const button = part(field === 'colour' ? 'foreground-button' : 'background-button')
    const palette = new ColorPalette(button, button.title)
    palette.addEventListener('colorChange', () => onChange({ [field]: palette.getColor() }))
    return { field, button, palette }
  })

  const flags = [
    { field: 'bold', button: part('bold-button') },
    { field: 'italic', button: part('italics-button') },
  ] as const
  for (const { field, button } of flags) {
    button.addEventListener('click', () => shown && onChange({ [field]: !shown[field] }))
  }

  // The size stays within the limits that the record accepts: 99 + 2 ends at 100, and 7 - 2 at 6.
  const resize = (by: number) => () =>
    shown && onChange({ size: Math.max(smallest, Math.min(largest, shown.size + by)) })
  part('fontminus-button').addEventListener('click', resize(-sizeStep))
  part('fontplus-button').addEventListener('click', resize(sizeStep))

  const fonts = new ChoicePalette<Idea['family']>(part('font-button'), part('font-button').title, {
    id: 'fontpalette',
    event: 'fontChange',
    field: 'family',
    layout: 'pictures',
    items: families.map((value) => ({
      id: `font-${pictures[value]}`,
      value,
      label: value,
      icon: `icons/font-${pictures[value]}.svg`,
    })),
  })
  fonts.addEventListener('fontChange', () => onChange({ family: fonts.value! }))

  return {
    /** The field stays as it is while she writes; null hides the bar. */
    show(idea: Idea | null) {
      // Open palettes go down with the bar, or they would stay behind without an idea to change.
      if (!idea) for (const palette of [fonts, ...colours.map(({ palette }) => palette)]) palette.popDown()
      shown = idea
      bar.hidden = !idea
      if (!idea) return
      // Setting a new value moves the cursor to the end, so the field is left alone when it
      // already holds this text, as after her own letters.
      if (text.value !== idea.text) text.value = idea.text
      erase.hidden = idea.text === ''
      for (const { field, button, palette } of colours) {
        // A palette that already has this colour is not set again.
        if (palette.getColor() !== idea[field]) palette.setColor(idea[field], true)
        button.style.setProperty('--chosen', idea[field])
      }
      for (const { field, button } of flags) {
        button.classList.toggle('active', idea[field])
        button.ariaPressed = String(idea[field])
      }
      fonts.select(idea.family, true)
    },
    /** She can write at once: over a text that nobody has written, else at its end. */
    write(all: boolean) {
      text.focus()
      // With true, the range runs from 0 to the end, so the first letter replaces everything; with
      // false, both ends are equal and nothing is selected.
      text.setSelectionRange(all ? 0 : text.value.length, text.value.length)
    },
  }
}
