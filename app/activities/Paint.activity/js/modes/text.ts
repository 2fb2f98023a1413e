import { border, boxAround, float, place, pull } from '../floating'
import type { Mode, PaintApp } from '../paintApp'

export interface Font {
  family: string
  lineHeight: string
  icon: string
}

export const fonts: Font[] = [
  { family: 'Arial', lineHeight: '0.7', icon: 'icons/text/arial.svg' },
  { family: 'Comic Sans MS', lineHeight: '0.8', icon: 'icons/text/comic-sans.svg' },
  { family: 'Verdana', lineHeight: '0.8', icon: 'icons/text/verdana.svg' },
]

const defaultSize = 25

/** Puts down a line of text; it grows while the child pulls. */
export function text(app: PaintApp, chosen: () => { text: string; font: Font }): Mode {
  let size = defaultSize
  let font = fonts[0]!
  /** Stands where the letters stand, so that they are drawn where they were seen. */
  const baseline = document.createElement('span')
  baseline.style.display = 'inline-block'

  return {
    onMouseDown({ point }) {
      app.dropFloatingElement()
      const choice = chosen()
      if (!choice.text) return
      font = choice.font
      size = defaultSize
      const element = document.createElement('div')
      element.className = 'floating-text'
      element.append(choice.text, baseline)
      element.style.color = app.color.fill
      element.style.font = `${size}px/${font.lineHeight} "${font.family}"`
      app.currentElement = float('text', element, boxAround(point, 0, 0))
      fitText()
    },
    onMouseDrag({ point }) {
      if (!app.currentElement) return
      const { dx, dy } = pull(app.currentElement, point)
      size = defaultSize + Math.max(dx, dy)
      app.currentElement.element.style.fontSize = `${size}px`
      fitText()
    },
    onMouseUp() {
      if (!app.currentElement) return
      const { element, box } = app.currentElement
      const data = {
        font: `${size}px ${font.family}`,
        fillStyle: app.color.fill,
        textAlign: 'start' as const,
        text: element.textContent,
        left: box.left + border,
        top: box.top + border + baseline.offsetTop,
      }
      app.draw({ action: 'text', data }, () => app.surface.text(data))
      app.dropFloatingElement()
      app.saveCanvas()
    },
  }

  function fitText() {
    const { element, startPoint } = app.currentElement!
    element.style.width = element.style.height = 'auto'
    place(app.currentElement!, boxAround(startPoint, element.offsetWidth, element.offsetHeight))
  }
}
