/*
 * Keeps one face moving on a canvas. What is to be seen lies in one look object, and what alters
 * it goes through change, which merges the new values and has the surface drawn. While talking
 * runs, each frame hands its time to swing, which advances mouth, and the new opening is copied
 * into look. The settings are read afresh in each drawing and step, so the caller alters that same
 * object and then calls draw.
 */
import { frameLoop, inSteps } from 'vorla-web/kit/frames'
import type { Point } from 'vorla-web/kit/pointer'
import { drawingSurface } from 'vorla-web/kit/surface'
import { drawFace, type Look } from './face'
import { moveMouth, type Mouth } from './mouth'
import type { Settings } from './settings'

export interface LivingFace {
  /** Shows what has changed in the settings. */
  draw(): void
  /** The eyes follow a place in the window. */
  lookAt(clientX: number, clientY: number): void
  /** The mouth moves until it is told to be still. */
  talk(): void
  beStill(): void
  wake(): void
  sleep(): void
}

export function livingFace(canvas: HTMLCanvasElement, settings: Settings, skin: string): LivingFace {
  const look: Look = { at: null, awake: true, opening: 0 }
  let mouth: Mouth = { opening: 0, opens: false }
  const surface = drawingSurface(canvas, (surface) => drawFace(surface, settings, look, skin))
  const swing = inSteps(10, () => (mouth = moveMouth(mouth, settings.rate)))

  const change = (changed: Partial<Look>) => {
    // Altered in place, since the drawing callback above holds this very object.
    Object.assign(look, changed)
    surface.draw()
  }
  const talking = frameLoop(
    (passed) => {
      swing(passed)
      change({ opening: mouth.opening })
    },
    { duringTour: true },
  )

  return {
    draw: surface.draw,
    lookAt(clientX, clientY) {
      const { left, top } = canvas.getBoundingClientRect()
      const at: Point = { x: clientX - left, y: clientY - top }
      change({ at })
    },
    talk: talking.start,
    beStill() {
      talking.stop()
      // The next talk starts from closed lips, but in the direction that opens still has.
      mouth.opening = 0
      change({ opening: 0 })
    },
    wake: () => change({ awake: true }),
    sleep: () => change({ awake: false }),
  }
}
