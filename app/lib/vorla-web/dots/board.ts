import { closedPalette } from '../graphics/palette'
import type { Dots, Place } from './dots'

export interface DotBoardOptions {
  press(place: Place): void
  /** What a screen reader calls a dot; all three count from 1. */
  name(dot: { column: number; row: number; colour: number }): string
}

export interface DotBoard {
  /** Dots that smile have been solved. */
  show(dots: Dots, colours: readonly string[], smiling: boolean): void
}

const steps: Record<string, Place> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
}

/**
 * Round buttons in rows and columns, as large as the room around `element` allows; needs `dots/dots.css`. With
 * the keyboard, Tab leads to the board and the arrows over it.
 */
export function dotBoard(element: HTMLElement, { press, name }: DotBoardOptions): DotBoard {
  let columns = 0
  let rows = 0
  const dotAt = ([column, row]: Place) =>
    column >= 0 && column < columns ? (element.children[row * columns + column] as HTMLElement) : undefined

  function lay(dots: Dots) {
    const hadFocus = element.contains(document.activeElement)
    columns = dots.length
    rows = dots[0]!.length
    element.style.setProperty('--columns', String(columns))
    element.style.setProperty('--rows', String(rows))
    element.replaceChildren(
      ...Array.from({ length: columns * rows }, (_, index) =>
        dotButton([index % columns, Math.floor(index / columns)]),
      ),
    )
    reach(dotAt([0, 0])!)
    if (hadFocus) dotAt([0, 0])!.focus()
  }

  function dotButton(place: Place) {
    const dot = document.createElement('button')
    dot.className = 'dot'
    dot.addEventListener('click', (event) => closedPalette(event) || press(place))
    dot.addEventListener('focus', () => reach(dot))
    dot.addEventListener('keydown', (event) => {
      const step = steps[event.key]
      if (!step) return
      event.preventDefault()
      dotAt([place[0] + step[0], place[1] + step[1]])?.focus()
    })
    return dot
  }

  /** Tab comes back to the dot that was left. */
  function reach(reached: HTMLElement) {
    for (const dot of element.children) (dot as HTMLElement).tabIndex = dot === reached ? 0 : -1
  }

  element.classList.add('dots')
  return {
    show(dots, colours, smiling) {
      if (dots.length !== columns || dots[0]!.length !== rows) lay(dots)
      element.classList.toggle('smiling', smiling)
      dots.forEach((column, x) =>
        column.forEach((colour, y) => {
          const dot = dotAt([x, y])!
          dot.style.setProperty('--colour', colours[colour]!)
          dot.classList.toggle('black', smiling && /^#0{3}(0{3})?$/.test(colours[colour]!))
          dot.ariaLabel = name({ column: x + 1, row: y + 1, colour: colour + 1 })
        }),
      )
    },
  }
}
