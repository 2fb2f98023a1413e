import type { Pair } from 'vorla-web/colors'
import type { Surface } from 'vorla-web/kit/surface'
import { written, type Fraction, type Mode } from './fraction'
import type { Ball, Landing } from './game'
import { around, markOf, radius, surfaceAt } from './slope'

const round = 2 * Math.PI
const label = { height: 35, corner: 10 }

/** The slope with its divisions and, after a landing, whether the ball has met the mark. */
export function drawSlope(surface: Surface, parts: number, mode: Mode, landing: Landing | null): void {
  const { context, width, height } = surface
  const end = surfaceAt(width, surface)
  context.fillStyle = '#282828'
  context.strokeStyle = 'white'
  context.lineWidth = 2
  context.beginPath()
  context.moveTo(0, height)
  context.lineTo(width, end)
  context.lineTo(width, height)
  context.closePath()
  for (let num = 1; num <= parts; num++) {
    const x = markOf({ num, den: parts }, surface)
    context.moveTo(x, height)
    context.lineTo(x, surfaceAt(x, surface))
  }
  context.fill()
  context.stroke()

  context.font = '28px Times New Roman, serif'
  context.textAlign = 'center'
  context.fillStyle = 'black'
  context.fillText('0', 20, height - 20)
  context.fillStyle = 'white'
  if (mode === 'percents') context.fillText('100%', width - 40, height - 20)
  else context.fillText('1', width - 20, height - 20)

  if (!landing) return
  const [from, to] = around(markOf(landing.fraction, surface))
  context.strokeStyle = landing.hit ? '#00ff00' : '#ff0000'
  context.lineWidth = 10
  context.beginPath()
  context.moveTo(from, surfaceAt(from, surface))
  context.lineTo(to, surfaceAt(to, surface))
  context.stroke()
}

export interface Look {
  /** Null until it has loaded. */
  readonly picture: HTMLImageElement | null
  readonly mode: Mode
  /** The child's own colours. */
  readonly pair: Pair
}

/** Above the ball stands the fraction or, before the first throw, that one can begin. */
export function drawBall(surface: Surface, { x, y }: Ball, fraction: Fraction | null, look: Look): void {
  const { context } = surface
  const { picture, mode, pair } = look
  const own = picture?.src.startsWith('data:')
  const sector = mode === 'sectors' ? fraction : null
  if (sector) drawSector(context, x, y, sector, pair)
  else if (!picture) return
  else if (own) drawSquare(context, picture, x, y)
  else context.drawImage(picture, x - radius, y - 2 * radius)

  // The activity's balls carry their label with them.
  if (own || sector) {
    context.fillStyle = 'white'
    context.beginPath()
    context.roundRect(x - radius, y - 2 * radius, 2 * radius, label.height, label.corner)
    context.fill()
  }
  if (!fraction) return drawBeginning(context, x, y - 2 * radius + label.height / 2, pair)
  context.fillStyle = 'black'
  context.font = '24px Times New Roman, serif'
  context.textAlign = 'center'
  context.fillText(written(fraction, mode), x, y - radius - 15, 2 * radius - 8)
}

/** The sign of the play button. */
function drawBeginning(context: CanvasRenderingContext2D, x: number, y: number, { stroke }: Pair) {
  context.fillStyle = stroke
  context.beginPath()
  context.moveTo(x - 8, y - 11)
  context.lineTo(x + 11, y)
  context.lineTo(x - 8, y + 11)
  context.fill()
}

/** As much of the ball as the fraction says, from twelve o'clock on. */
function drawSector(
  context: CanvasRenderingContext2D,
  x: number,
  y: number,
  { num, den }: Fraction,
  { stroke, fill }: Pair,
) {
  context.fillStyle = context.strokeStyle = stroke
  context.beginPath()
  context.arc(x, y, radius, 0, round)
  context.fill()
  context.stroke()
  context.fillStyle = fill
  context.beginPath()
  context.moveTo(x, y)
  context.arc(x, y, radius, -round / 4, (num / den) * round - round / 4)
  context.fill()
}

/** The middle of a picture of any shape, as large as the ball. */
function drawSquare(context: CanvasRenderingContext2D, picture: HTMLImageElement, x: number, y: number) {
  const { naturalWidth: width, naturalHeight: height } = picture
  const side = Math.min(width, height)
  const [left, top] = [(width - side) / 2, (height - side) / 2]
  context.drawImage(picture, left, top, side, side, x - radius, y - radius, 2 * radius, 2 * radius)
}
