import { choices, itemButton } from 'vorla-web/graphics/menupalette'
import { Palette } from 'vorla-web/graphics/palette'

/** A button that writes something into the formula. */
interface Part {
  name: string
  writes: string
  picture: string
}

const part = (name: string, writes: string, picture: string): Part => ({ name, writes, picture })
const trigonometry = (name: string) => part(name, `${name}(`, `trigonometry-${name}`)

export const trigoParts = [
  ['cos', 'sin', 'tan'].map(trigonometry),
  ['acos', 'asin', 'atan'].map(trigonometry),
  ['cosh', 'sinh', 'tanh'].map(trigonometry),
]

export const algebraParts = [
  [part('exp', 'exp(', 'algebra-exp'), part('ln', 'log(', 'algebra-ln'), part('√', 'sqrt(', 'algebra-sqrt')],
  [part('x', 'x', 'algebra-x'), part('xʸ', '^', 'algebra-xpowy'), part('π', '3.14159', 'constants-pi')],
  [part('f(x)', 'f(x)=', 'plot')],
]

/** Rows of pictures; each writes its part of a formula. */
export class PartsPalette extends Palette {
  constructor(invoker: HTMLElement, rows: Part[][], write: (text: string) => void) {
    super(invoker)
    const button = ({ name, writes, picture }: Part) => {
      const made = itemButton({ id: `part-${picture}`, label: name, icon: `icons/${picture}.svg` }, false)
      made.addEventListener('click', () => {
        this.popDown()
        write(writes)
      })
      return made
    }
    this.setContent(rows.map((row) => choices(row.map(button))))
  }
}
