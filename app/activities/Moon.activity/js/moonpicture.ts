import type { Moon } from './moon'

/** A square to draw on. */
export interface Square {
  context: CanvasRenderingContext2D
  size: number
}

const top = -Math.PI / 2
const bottom = Math.PI / 2
const hour = 3_600_000

/** The whole disc on a black square, dimmed where no sun shines. */
export function drawMoon(
  { context, size }: Square,
  photograph: HTMLImageElement,
  { lunation, fromLunarEclipse }: Moon,
) {
  context.save()
  context.fillStyle = 'black'
  context.fillRect(0, 0, size, size)
  context.globalAlpha = 0.5
  context.drawImage(photograph, 0, 0, size, size)
  context.restore()
  if (!lunation) return

  context.save()
  context.clip(litPart(lunation.phase, size / 2))
  context.drawImage(photograph, 0, 0, size, size)
  context.restore()

  const red = 0.25 * (1 - fromLunarEclipse / (2 * hour))
  if (red <= 0) return
  context.save()
  context.globalCompositeOperation = 'multiply'
  context.globalAlpha = red
  context.fillStyle = 'red'
  context.fillRect(0, 0, size, size)
  context.restore()
}

function litPart(phase: number, radius: number): Path2D {
  const growing = phase < 0.5
  const border = borderOfLight(phase)
  const part = new Path2D()
  part.arc(radius, radius, radius, top, bottom, !growing)
  part.ellipse(radius, radius, Math.abs(border) * radius, radius, 0, bottom, top, border > 0)
  return part
}

/** Where light and shadow meet in the middle of the disc: from 1 at the right edge to -1 at the left. */
export function borderOfLight(phase: number): number {
  const quarters = 4 * (phase < 0.5 ? phase : phase - 0.5)
  return 1 - quarters + Math.sin(Math.PI * quarters) / 4.5 // almost as a ball shows it
}
