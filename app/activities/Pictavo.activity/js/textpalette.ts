/*
 * Builds a palette in which the chosen balloon's text, letter style and colour are edited. It
 * holds no balloon of its own: each keystroke or press hands a function from the old balloon to a
 * new one to the callback given at construction. In the other direction, show() copies a balloon
 * into the text field and the buttons, and has to be called again for them to follow a later
 * change.
 */
import type { L10n } from 'vorla-web/l10n'
import { choices, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { Balloon } from './balloon'
import { drawnFamily, larger, smaller } from './lettering'

// prettier-ignore
const colours = [
  '#000000', '#ff0000', '#00008b', '#006400', '#8b008b',
  '#c0c0c0', '#ffd700', '#008000', '#ff4500', '#8b4513',
]

/**
 * A change returns a copy and leaves the balloon it was given as it was.
 */
type Change = (balloon: Balloon) => Balloon

/**
 * The keys become the ids of the buttons, and show() looks up bold and italic by them, so a
 * renamed key has to be renamed there too.
 */
const styles: Record<string, { icon: string; key: string; change: Change }> = {
  'text-inc-size': {
    icon: 'resize+',
    key: 'Larger',
    change: (balloon) => ({ ...balloon, font: larger(balloon.font) }),
  },
  'text-dec-size': {
    icon: 'resize-',
    key: 'Smaller',
    change: (balloon) => ({ ...balloon, font: smaller(balloon.font) }),
  },
  'text-set-bold': {
    icon: 'format-text-bold',
    key: 'Bold',
    change: (balloon) => ({ ...balloon, font: { ...balloon.font, bold: !balloon.font.bold } }),
  },
  'text-set-italic': {
    icon: 'format-text-italic',
    key: 'Italic',
    change: (balloon) => ({ ...balloon, font: { ...balloon.font, italic: !balloon.font.italic } }),
  },
}

/** What the chosen balloon says, and in which letters. */
export class TextPalette extends Palette {
  private readonly editor = document.createElement('textarea')
  private readonly buttons: HTMLButtonElement[]

  constructor(
    invoker: HTMLElement,
    private readonly l10n: L10n,
    private readonly change: (change: Change) => void,
  ) {
    super(invoker, l10n.get('SetGlobeText'))
    Object.assign(this.editor, { id: 'editor', rows: 8, ariaLabel: l10n.get('SetGlobeText') })
    // The text is read when the function runs, so it has to run while the field still holds what
    // was written.
    this.editor.addEventListener('input', () =>
      change((balloon) => ({ ...balloon, text: this.editor.value })),
    )

    const styleButtons = Object.entries(styles).map(([id, { icon, key, change }]) =>
      this.onPress(itemButton({ id, icon: `icons/${icon}.svg`, label: l10n.get(key) }, false), change),
    )
    const toolbar = choices(styleButtons)
    toolbar.id = 'text-style-toolbar'
    const pickers = colours.map((colour) => {
      const picker = Object.assign(document.createElement('button'), {
        type: 'button',
        className: 'color-picker',
        value: colour,
        ariaLabel: colour,
      })
      picker.style.backgroundColor = colour
      return this.onPress(picker, (balloon) => ({ ...balloon, colour }))
    })
    const table = choices(pickers)
    table.classList.add('color-pickers')
    this.buttons = [...styleButtons, ...pickers]
    this.getPalette().id = 'text-palette'
    this.setContent([this.editor, toolbar, table])
    // Comes last because show() goes through the buttons and the field, which must exist by then;
    // it leaves them disabled until a balloon is shown.
    this.show(null)
  }

  /** Follows the chosen balloon. Without one there is nothing to write in. */
  show(balloon: Balloon | null): void {
    for (const field of [this.editor, ...this.buttons]) field.disabled = !balloon
    this.editor.placeholder = balloon ? '' : this.l10n.get('ChooseGlobe')
    if (!balloon) {
      this.editor.value = ''
      return
    }
    const { text, colour, font } = balloon
    if (this.editor.value !== text) this.editor.value = text // would move the caret
    Object.assign(this.editor.style, {
      color: colour,
      fontFamily: `"${drawnFamily(font)}"`,
      fontSize: `${Math.round(font.size)}px`,
      fontWeight: font.bold ? 'bold' : 'normal',
      fontStyle: font.italic ? 'italic' : 'normal',
    })
    for (const button of this.buttons) {
      // Only bold and italic are found by id. For the others this is undefined, and the button's
      // value is compared with the colour: the picker '#ff0000' is pressed for a balloon of
      // exactly '#ff0000'.
      const on = { 'text-set-bold': font.bold, 'text-set-italic': font.italic }[button.id]
      button.ariaPressed = String(on ?? button.value === colour)
    }
  }

  /** She writes at once; our title gives way to hers. */
  override popUp(): void {
    super.popUp()
    this.uncoverBalloon()
    this.editor.focus()
    // With the title selected, the first letter typed replaces it; any other text stays and is
    // written on.
    if (this.editor.value === this.l10n.get('Title')) this.editor.select()
  }

  /** She sees how it fills. */
  private uncoverBalloon() {
    const palette = this.getPalette()
    const balloon = document.querySelector('.balloon.chosen')?.getBoundingClientRect()
    const { left, right, width } = palette.getBoundingClientRect()
    // Only left and right count, not height: a balloon from 100 to 300 and a palette from 250 to
    // 550 overlap, while edges that merely touch don't.
    const covers = !!balloon && balloon.left < right && balloon.right > left
    palette.classList.toggle('aside', covers)
    if (!covers) return
    // Compares the balloon's middle with the window's, both doubled. In a window 1000 wide, a
    // balloon from 100 to 300 gives 400, so a palette 300 wide goes to 1000 - 300 - 8 = 692;
    // otherwise it goes to 8.
    const onTheLeft = balloon.left + balloon.right < window.innerWidth
    palette.style.left = `${onTheLeft ? window.innerWidth - width - 8 : 8}px`
  }

  private onPress(button: HTMLButtonElement, change: Change) {
    button.addEventListener('click', () => this.change(change))
    return button
  }
}
