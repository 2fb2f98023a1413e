import type { Box, Point } from './surface'

/** Something that lies over the picture until the child lets go. Its box includes the dotted border. */
export interface Floating {
  type: 'text' | 'stamp' | 'paste' | 'copy/paste'
  element: HTMLElement
  box: Box
  /** The middle of the box when it was made: it grows from there. */
  startPoint: Point
}

export const border = 5

export function float(type: Floating['type'], element: HTMLElement, box: Box): Floating {
  element.classList.add('floating')
  document.getElementById('board')!.append(element)
  const startPoint = { x: box.left + box.width / 2, y: box.top + box.height / 2 }
  const floating = { type, element, box, startPoint }
  place(floating, box)
  return floating
}

export function place(floating: Floating, box: Box): void {
  floating.box = box
  const { left, top, width, height } = box
  Object.assign(floating.element.style, {
    left: `${left}px`,
    top: `${top}px`,
    width: `${width}px`,
    height: `${height}px`,
  })
}

export const boxAround = ({ x, y }: Point, width: number, height: number): Box => ({
  left: x - width / 2,
  top: y - height / 2,
  width,
  height,
})

/** How far the pointer has gone from the middle, sideways and up or down. */
export const pull = ({ startPoint }: Floating, { x, y }: Point) => ({
  dx: Math.abs(x - startPoint.x),
  dy: Math.abs(y - startPoint.y),
})

/** The picture fills the box up to the outer edge of the border, as it will lie on the board. */
export function picture(address: string): HTMLElement {
  const element = document.createElement('div')
  element.style.backgroundImage = `url("${address}")`
  return element
}
