import type { Design } from './design'
import { colourOf, newLights, nextStep, type Light } from './lights'
import { drawPicture, wearColour, type Picture } from './pictures'

/** So many lights change at once: between them a press is heard. */
const atOnce = 250

/** Fills an element with lights. */
export function lightWall(wall: HTMLElement, pictures: readonly Picture[]) {
  const drawings = new Map(pictures.map(({ name, drawing }) => [name, drawing]))
  let colors: readonly number[] = []
  let lights: Light[] = []
  let elements: SVGSVGElement[] = []
  let changing = 0

  return {
    show(design: Design) {
      cancelAnimationFrame(changing)
      changing = 0
      const [columns, rows] = [wall.clientWidth, wall.clientHeight].map((length) =>
        Math.max(1, Math.floor(length / design.size)),
      ) as [number, number]
      colors = design.colors
      lights = newLights(design, [...drawings.keys()], columns * rows)
      elements = lights.map((light) => drawPicture(drawings.get(light.picture)!, colourOf(light, colors)))
      wall.style.gridTemplate = `repeat(${rows}, 1fr) / repeat(${columns}, 1fr)`
      wall.style.setProperty('--size', `${design.size}px`)
      wall.replaceChildren(...elements)
    },

    /** Each light goes on to its next colour. */
    blink() {
      if (changing) return // a slow computer blinks more slowly
      let next = 0
      const some = () => {
        for (const end = Math.min(next + atOnce, lights.length); next < end; next++) {
          lights[next] = nextStep(lights[next]!, colors)
          wearColour(elements[next]!, colourOf(lights[next]!, colors))
        }
        changing = next < lights.length ? requestAnimationFrame(some) : 0
      }
      some()
    },
  }
}
