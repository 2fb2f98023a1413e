import type { Block, Board } from './board'
import { cellsOf, shapeOf, type Piece, type PieceType } from './pieces'
import type { Theme } from './themes'

export type Pictures = Partial<Record<PieceType, HTMLImageElement>>

/** Calls `onLoad` with each picture that has come; until then its blocks can't be seen. */
export function picturesOf(theme: Theme, onLoad: () => void): Pictures {
  if (!theme.pictures) return {}
  const pictures = Object.entries(theme.blocks!).map(([type, address]) => {
    const picture = new Image()
    picture.onload = onLoad
    picture.src = address
    return [type, picture] as const
  })
  return Object.fromEntries(pictures)
}

const lineWidth = 2

/** Every cell is a square of `size`. */
export function drawBoard(
  context: CanvasRenderingContext2D,
  { board, piece }: { board: Board; piece: Piece },
  theme: Theme,
  pictures: Pictures,
  size: number,
): void {
  context.fillStyle = theme.background
  context.fillRect(0, 0, size * board[0]!.length, size * board.length)
  context.imageSmoothingQuality = 'high'

  function drawCell(column: number, row: number, block: Block | null, color: string | undefined) {
    context.save()
    context.translate(column * size, row * size)
    const picture = block && pictures[block.type]
    if (picture) drawPicture(context, picture, block, theme.pictures!, size)
    else if (block) drawColored(context, color ?? theme.blocks![block.type], theme, size)
    else if (theme.grid) {
      context.fillStyle = theme.grid
      context.fillRect(lineWidth, lineWidth, size - 2 * lineWidth, size - 2 * lineWidth)
    }
    context.restore()
  }

  board.forEach((cells, row) => cells.forEach((block, column) => drawCell(column, row, block, theme.landed)))
  const { type, turn } = piece
  cellsOf(piece).forEach(([column, row], part) => drawCell(column, row, { type, turn, part }, theme.falling))
}

function drawPicture(
  context: CanvasRenderingContext2D,
  picture: HTMLImageElement,
  { type, part, turn }: Block,
  shows: 'cell' | 'piece',
  size: number,
) {
  if (!picture.naturalWidth) return
  if (shows === 'cell') return context.drawImage(picture, 0, 0, size, size)
  const shape = shapeOf(type, 0)
  const columns = shape.map(([column]) => column)
  const rows = shape.map(([, row]) => row)
  const width = picture.naturalWidth / (Math.max(...columns) - Math.min(...columns) + 1)
  const height = picture.naturalHeight / (Math.max(...rows) - Math.min(...rows) + 1)
  const left = width * (columns[part]! - Math.min(...columns))
  const top = height * (rows[part]! - Math.min(...rows))
  context.translate(size / 2, size / 2)
  context.rotate((-turn * Math.PI) / 2)
  context.drawImage(picture, left, top, width, height, -size / 2, -size / 2, size, size)
}

function drawColored(
  context: CanvasRenderingContext2D,
  color: string,
  { outline, highlight, core }: Theme,
  size: number,
) {
  context.fillStyle = color
  context.fillRect(0, 0, size, size)
  if (outline) {
    context.strokeStyle = outline
    context.lineWidth = lineWidth
    context.strokeRect(0, 0, size, size)
  }
  if (highlight) {
    const inset = Math.round(0.23 * size)
    context.fillStyle = highlight
    context.fillRect(inset, inset, size - 2 * inset, lineWidth)
    context.fillRect(inset, inset + lineWidth, lineWidth, size - 2 * inset - lineWidth)
  }
  if (core) {
    const inset = Math.round(0.3 * size)
    context.globalAlpha = 0.2
    context.fillStyle = core
    context.fillRect(inset, inset, size - 2 * inset, size - 2 * inset)
  }
}
