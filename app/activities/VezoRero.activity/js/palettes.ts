/*
 * Offers the level and the operators that have to be used for choice, and shows a hint as a line
 * of text. Nothing here changes the game: a press on an operator goes out through a callback, and
 * the caller hands the new choice back to have it marked. The hint palette likewise shows only the
 * step that it is given.
 */
import { ChoicePalette, MenuPalette } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'
import type { L10n } from 'vorla-web/l10n'
import { easy, medium, type Level } from './questions'
import { signs } from './signs'
import type { Operator, Step } from './steps'

/** Raises "difficulty-selected". */
export class DifficultyPalette extends ChoicePalette<Level> {
  constructor(button: HTMLElement, l10n: L10n) {
    super(button, l10n.get('DifficultyLevel'), {
      id: 'difficulty-palette',
      event: 'difficulty-selected',
      field: 'index',
      items: [
        { id: 'easy-button', value: easy, label: l10n.get('EasyLevel'), icon: 'icons/easy.svg' },
        { id: 'medium-button', value: medium, label: l10n.get('MediumLevel'), icon: 'icons/medium.svg' },
      ],
    })
  }
}

const operatorItems: { operator: Operator; id: string; icon: string }[] = [
  { operator: '+', id: 'plus-cmpOp', icon: 'icons/plus.svg' },
  { operator: '-', id: 'minus-cmpOp', icon: 'icons/minus.svg' },
  { operator: '*', id: 'multiply-cmpOp', icon: 'icons/times.svg' },
  { operator: '/', id: 'divide-cmpOp', icon: 'icons/divide.svg' },
]

/** Operators that the child has to use: none, some or all. The result marks them. */
export function compulsoryOpPalette(
  button: HTMLElement,
  l10n: L10n,
  toggle: (operator: Operator) => void,
): (chosen: readonly Operator[]) => void {
  const { buttons } = new MenuPalette(
    button,
    l10n.get('CompulsoryOperators'),
    operatorItems.map(({ operator, id, icon }) => ({
      id,
      icon,
      label: l10n.get(signs[operator].name),
      // Pressing leaves the mark as it was; that changes when the returned function is called with
      // the new choice.
      onPress: () => toggle(operator),
    })),
    { id: 'compulsory-op-palette', layout: 'pictures' },
  )
  // Buttons are matched to operators by position, so both lists must keep the same order.
  return (chosen) =>
    operatorItems.forEach(
      ({ operator }, index) => (buttons[index]!.ariaPressed = String(chosen.includes(operator))),
    )
}

/** The next step towards the target, if there is one. */
export class HintPalette extends Palette {
  private readonly hint = document.createElement('output')

  constructor(
    button: HTMLElement,
    private readonly l10n: L10n,
  ) {
    super(button, l10n.get('NextSlot'))
    this.getPalette().id = 'hint-palette'
    this.hint.id = 'hint-text'
    this.setContent([this.hint])
  }

  show(step?: Step): void {
    // A formula reads from left to right in every language, while the sentence takes its direction
    // from its own text.
    this.hint.dir = step ? 'ltr' : 'auto'
    // A step of 3 * 4 shows as "3 x 4 = 12".
    this.hint.textContent = step
      ? `${step.num1.val} ${step.operator.replace('*', 'x')} ${step.num2.val} = ${step.res}`
      : this.l10n.get('NoHint')
  }
}
