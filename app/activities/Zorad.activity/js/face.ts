import type { Point } from 'vorla-web/kit/pointer'
import type { Surface } from 'vorla-web/kit/surface'
import type { Settings } from './settings'

export interface Look {
  /** Where the eyes look; straight ahead when nothing is there yet. */
  at: Point | null
  awake: boolean
  /** See `Mouth`. */
  opening: number
}

/** Above the face lies the bar with the text. */
const top = 45

interface Eyes {
  centres: Point[]
  radius: number
  pupil: number
}

/** The eyes stand in a row; many of them on a slim screen are smaller, so that none covers another. */
export function eyesOf(count: number, width: number, height: number): Eyes {
  const distance = count === 1 ? 0 : ((width - width / 4.5) * count) / (5 * (count - 1))
  const centres = Array.from({ length: count }, (_, i) => ({
    x: width / 2 + (i - (count - 1) / 2) * distance,
    y: top + height / 3,
  }))
  const radius = Math.min(Math.min(width, height) / 6.5, distance ? distance / 2.25 : Infinity)
  return { centres, radius, pupil: (radius * 6.5) / 28 }
}

/** How far the pupil moves from the middle of an eye to look at a point: never beyond the eye or the point. */
export function pupilOffset(eye: Point, at: Point | null, most: number): Point {
  if (!at) return { x: 0, y: 0 }
  const x = at.x - eye.x
  const y = at.y - eye.y
  const share = Math.min(1, most / (Math.hypot(x, y) || 1))
  return { x: x * share, y: y * share }
}

export function drawFace(surface: Surface, { numeyes, eyetype }: Settings, look: Look, skin: string): void {
  const { context, width, height } = surface
  const { centres, radius, pupil } = eyesOf(numeyes, width, height)
  context.fillStyle = skin
  context.fillRect(0, 0, width, height)
  context.strokeStyle = 'black'
  context.lineCap = 'round'

  for (const eye of centres) {
    if (!look.awake) {
      drawClosedEye(context, eye, radius)
      continue
    }
    const shape = eyetype === '1' ? disc : square
    shape(context, eye, 1.1 * radius, 'black')
    shape(context, eye, radius, 'white')
    const { x, y } = pupilOffset(eye, look.at, radius - pupil)
    disc(context, { x: eye.x + x, y: eye.y + y }, pupil, 'black')
  }
  drawMouth(context, width, top + (2 * height) / 3, look.opening)
}

function disc(context: CanvasRenderingContext2D, { x, y }: Point, radius: number, colour: string) {
  context.fillStyle = colour
  context.beginPath()
  context.arc(x, y, radius, 0, 2 * Math.PI)
  context.fill()
}

function square(context: CanvasRenderingContext2D, { x, y }: Point, half: number, colour: string) {
  context.fillStyle = colour
  context.fillRect(x - half, y - half, 2 * half, 2 * half)
}

function drawClosedEye(context: CanvasRenderingContext2D, { x, y }: Point, radius: number) {
  context.lineWidth = Math.min(20, radius / 3)
  context.beginPath()
  context.arc(x, y, 1.1 * radius, 0.4, Math.PI - 0.4)
  context.stroke()
}

function drawMouth(context: CanvasRenderingContext2D, width: number, y: number, opening: number) {
  const left = (1.35 * width) / 4
  const right = (2.65 * width) / 4
  const corner = Math.min(100, (right - left) / 3)
  context.lineWidth = 10
  context.beginPath()
  for (const bend of [opening, -opening]) {
    context.moveTo(left, y)
    context.bezierCurveTo(left + corner, y + bend, right - corner, y + bend, right, y)
  }
  context.stroke()
}
