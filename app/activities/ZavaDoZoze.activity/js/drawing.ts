import type { Pair } from 'vorla-web/colors'
import { nextGeneration, type Board, type Cell } from './life'

/** What shows between the cells, and the colour of each kind of cell. */
export interface Colours {
  grid: string
  cells: readonly [empty: string, alive: string, newborn: string, dead: string]
}

interface Size {
  width: number
  height: number
}

const paper = '#FBF6F5'
const trace = '#C0C0C0'

export const coloursOf = ({ stroke, fill }: Pair, trails: boolean): Colours => ({
  grid: fill,
  cells: [paper, stroke, lighter(stroke), trails ? trace : paper],
})

/** By a tenth. */
export const lighter = (colour: string): string =>
  colour.replace(/[\da-f]{2}/gi, (channel) =>
    Math.min(255, Math.trunc((parseInt(channel, 16) * 110) / 100))
      .toString(16)
      .padStart(2, '0'),
  )

/** The line between two cells: two pixels of a thousand, but thinner between small ones. */
const lineBetween = (width: number, columns: number) => Math.min(width / 500, width / columns / 12)

/** Cells end where the pixels of the screen do, or their edges blur. */
export function drawBoard(
  context: CanvasRenderingContext2D,
  board: Board,
  { grid, cells }: Colours,
  { width, height }: Size,
): void {
  const pixel = 1 / devicePixelRatio
  const sharp = (place: number) => Math.round(place / pixel) * pixel
  const line = Math.max(pixel, sharp(lineBetween(width, board[0]!.length)))
  const edges = (count: number, length: number) =>
    Array.from({ length: count + 1 }, (_, index) => sharp((index * length) / count))
  const across = edges(board[0]!.length, width)
  const down = edges(board.length, height)

  context.fillStyle = grid
  context.fillRect(0, 0, width, height)
  board.forEach((row, y) =>
    row.forEach((cell, x) => {
      context.fillStyle = cells[cell]!
      context.fillRect(
        across[x]!,
        down[y]!,
        across[x + 1]! - across[x]! - line,
        down[y + 1]! - down[y]! - line,
      )
    }),
  )
}

/** A frame round the cell that the keys have reached. */
export function drawPen(
  context: CanvasRenderingContext2D,
  board: Board,
  [column, row]: Cell,
  { width, height }: Size,
): void {
  const side = { x: width / board[0]!.length, y: height / board.length }
  for (const [colour, line] of [
    ['#FFFFFF', 7],
    ['#202124', 3],
  ] as const) {
    context.strokeStyle = colour
    context.lineWidth = line
    context.strokeRect(column * side.x, row * side.y, side.x, side.y)
  }
}

/** For the tour: a few cells, an arrow, and what the next generation makes of them. */
export function lesson(cells: readonly string[], pair: Pair): string {
  const before = cells.map((row) => [...row].map(Number))
  const canvas = Object.assign(document.createElement('canvas'), { width: 720, height: 300 })
  const context = canvas.getContext('2d')!
  const size = { width: canvas.height, height: canvas.height }
  const colours = coloursOf(pair, true)
  drawBoard(context, before, colours, size)
  context.fillStyle = '#3C4043'
  context.fill(new Path2D('M326 138h34v-34l40 46-40 46v-34h-34z'))
  context.translate(canvas.width - size.width, 0)
  drawBoard(context, nextGeneration(before), colours, size)
  return canvas.toDataURL()
}
