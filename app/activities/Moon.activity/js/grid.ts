import type { Square } from './moonpicture'

const blue = '#1f6fff'
const red = '#e6000a'

export interface GridTexts {
  /** Letters of the sides: top, bottom, right, left. */
  compass: string
  longitude: string
  latitude: string
}

/** Latitude and longitude on the disc of the moon; it stands upright in both views. */
export function drawGrid(square: Square, texts: GridTexts) {
  const { context, size } = square
  context.save()
  context.lineWidth = 3
  context.font = 'bold 16px sans-serif'
  drawLatitudes(square)
  drawLongitudes(square)
  drawCompass(square, texts.compass)
  writeBeside(context, blue, texts.latitude, 4, size - 40)
  writeBeside(context, red, texts.longitude, 4, size - 16)
  context.restore()
}

/** The parallels, as parts of the radius: how far from the top, where they begin, and their names. */
const parallels: [height: number, start: number, name: string][] = [
  [0.15, 0.5, '60°'],
  [0.5, 0.15, '30°'],
  [1, 0, '0°'],
  [1.5, 0.15, '30°'],
  [1.85, 0.5, '60°'],
]

function drawLatitudes(square: Square) {
  const { context } = square
  const radius = square.size / 2
  context.strokeStyle = blue
  context.beginPath()
  for (const [height, start] of parallels) {
    context.moveTo(start * radius, height * radius)
    context.lineTo((2 - start) * radius, height * radius)
  }
  context.stroke()
  for (const [height, , name] of parallels) label(square, blue, name, radius + 1, height * radius)
}

/** The meridians, as parts of the radius: how wide their ellipse is, where their names stand. */
const meridians: [width: number, names: number[], name: string][] = [
  [0.52, [0.48, 1.52], '30°'],
  [0.85, [0.15, 1.85], '60°'],
]

function drawLongitudes(square: Square) {
  const { context } = square
  const radius = square.size / 2
  context.strokeStyle = red
  context.beginPath()
  context.moveTo(radius, 0)
  context.lineTo(radius, 2 * radius)
  for (const [width] of meridians) {
    context.moveTo((1 + width) * radius, radius)
    context.ellipse(radius, radius, width * radius, radius, 0, 0, 2 * Math.PI)
  }
  context.stroke()
  for (const [, places, name] of meridians)
    for (const place of places) label(square, red, name, place * radius, radius)
}

function drawCompass({ context, size }: Square, [top, bottom, right, left]: string) {
  const length = Math.max(40, 0.08 * size) // a phone's is as large as its letters
  context.fillStyle = red
  context.fillRect(16, length, length, 4)
  writeBeside(context, red, left, 0, length + 8)
  writeBeside(context, red, right, length + 20, length + 8)
  context.fillStyle = blue
  context.fillRect(length / 2 + 16, length / 2, 4, length)
  writeBeside(context, blue, top, length / 2 + 12, length / 2 - 8)
  writeBeside(context, blue, bottom, length / 2 + 12, 1.5 * length + 20)
}

/** A small picture has no room for the last ones beside their lines. */
function label({ context, size }: Square, colour: string, name: string, x: number, y: number) {
  const width = name.length > 2 ? 36 : 26
  const left = Math.min(x, size - width)
  const top = Math.min(y, size - 22)
  context.fillStyle = colour
  context.fillRect(left, top, width, 22)
  write(context, 'white', name, left + 5, top + 18)
}

function write(context: CanvasRenderingContext2D, colour: string, text = '', x: number, y: number) {
  context.fillStyle = colour
  context.fillText(text, x, y)
}

/** With a dark edge, for small pictures where it reaches onto the moon. */
function writeBeside(context: CanvasRenderingContext2D, colour: string, text = '', x: number, y: number) {
  context.strokeStyle = 'black'
  context.lineWidth = 5
  context.strokeText(text, x, y)
  write(context, colour, text, x, y)
}
