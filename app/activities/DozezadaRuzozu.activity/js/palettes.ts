import { ChoicePalette, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import { shake } from 'vorla-web/kit/shake'
import type { L10n } from 'vorla-web/l10n'
import { readFraction, written, type Fraction } from './fraction'
import { backgrounds, balls, type BackgroundName, type BallName } from './setting'

const fromJournal = 'icons/insert-picture.svg'

/** "ball-selected" tells which `ball`: one of the activity's, or "journal-ball". */
export const ballPalette = (button: HTMLElement, l10n: L10n) =>
  new ChoicePalette<BallName | 'journal-ball'>(button, l10n.get('SelectBall'), {
    id: 'ball-palette',
    event: 'ball-selected',
    field: 'ball',
    items: [
      ...balls.map((ball) => ({ id: ball, value: ball, label: l10n.get(ball), icon: `icons/${ball}.svg` })),
      { id: 'journal-ball', value: 'journal-ball', label: l10n.get('Journal'), icon: fromJournal },
    ],
  })

/** "bg-selected" tells which `bg`: one of the activity's, or "journal-bg". */
export const backgroundPalette = (button: HTMLElement, l10n: L10n) =>
  new ChoicePalette<BackgroundName | 'journal-bg'>(button, l10n.get('SelectBackground'), {
    id: 'bg-palette',
    event: 'bg-selected',
    field: 'bg',
    items: [
      ...(Object.keys(backgrounds) as BackgroundName[]).map((name) => ({
        id: name,
        value: name,
        label: l10n.get(name),
        icon: backgrounds[name],
      })),
      { id: 'journal-bg', value: 'journal-bg', label: l10n.get('Journal'), icon: fromJournal },
    ],
  })

export interface TypedFraction {
  readonly numerator: string
  readonly denominator: string
}

/** The child's own fractions. "fraction-added" carries `numerator` and `denominator`, as she has typed them. */
export class FractionPalette extends Palette {
  private readonly list = document.createElement('output')

  constructor(button: HTMLElement, l10n: L10n) {
    super(button, l10n.get('Settings'))
    this.getPalette().id = 'settings-palette'
    const field = (id: string, name: string) =>
      Object.assign(document.createElement('input'), { id, type: 'number', min: 0, ariaLabel: name })
    const numerator = field('numerator', l10n.get('Numerator'))
    const denominator = field('denominator', l10n.get('Denominator'))
    const add = itemButton({ id: 'add-button', label: l10n.get('Add') }, false)
    add.type = 'submit'
    const form = document.createElement('form')
    form.dir = 'ltr' // 2/9 is no 9/2, in Arabic neither
    form.append(numerator, '/', denominator, add)
    form.addEventListener('submit', (event) => {
      event.preventDefault()
      const typed = { numerator: numerator.value, denominator: denominator.value }
      if (readFraction(typed.numerator, typed.denominator)) this.emit('fraction-added', typed)
      else shake(form)
      form.reset()
      numerator.focus()
    })
    this.setContent([form, this.list])
  }

  show(fractions: readonly Fraction[]): void {
    this.list.textContent = fractions.map((fraction) => written(fraction)).join('   ')
  }
}
