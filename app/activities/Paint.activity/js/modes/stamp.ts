import { border, boxAround, float, picture, place, pull, type Floating } from '../floating'
import type { Mode, PaintApp } from '../paintApp'
import { stampImage, stamps, type Colours, type Stamp } from '../stamps'

const defaultSize = 80

/** Puts down a stamp; it grows while the child pulls. */
export function stamp(app: PaintApp, chosen: () => Stamp): Mode {
  let loading: Promise<HTMLImageElement> | null = null
  let current = stamps[0]!
  let color: Colours = app.color

  async function print({ box, element }: Floating, image: Promise<HTMLImageElement>, { stampBase }: Stamp) {
    const data = { stampBase, color, ...box }
    try {
      const stamp = await image
      app.draw({ action: 'drawStamp', data }, () => app.surface.picture(stamp, box))
      app.saveCanvas()
    } catch (error) {
      console.log('This stamp can’t be printed:', error)
    } finally {
      element.remove()
    }
  }

  return {
    onMouseDown({ point }) {
      app.dropFloatingElement()
      current = chosen()
      color = { ...app.color }
      loading = stampImage(current, color)
      const side = defaultSize + 2 * border
      const element = picture('')
      const left = point.x - defaultSize / 2
      const top = point.y - defaultSize / 2
      app.currentElement = float('stamp', element, { left, top, width: side, height: side })
      loading.then(
        (image) => (element.style.backgroundImage = `url("${image.src}")`),
        () => element.remove(),
      )
    },
    onMouseDrag({ point }) {
      if (!app.currentElement) return
      const { dx, dy } = pull(app.currentElement, point)
      const width = defaultSize + (current.proportionnal ? Math.max(dx, dy) : dx)
      const height = defaultSize + (current.proportionnal ? Math.max(dx, dy) : dy)
      const { startPoint } = app.currentElement
      place(app.currentElement, boxAround(startPoint, width + 2 * border, height + 2 * border))
    },
    onMouseUp() {
      if (!app.currentElement || !loading) return
      void print(app.currentElement, loading, current)
      app.currentElement = null
    },
  }
}
