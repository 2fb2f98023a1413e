/*
 * Paints the board, what has landed on it and the falling piece onto a canvas. The picture map and
 * the cell size travel with the theme in a look, and both ways of drawing lead to one helper that
 * moves the origin to the cell's corner. There a block gets its picture if the theme has pictures,
 * otherwise a coloured square. The board fills its whole background, so the falling piece has to
 * be drawn after it.
 */
import type { Block, Board } from './board'
import { cellsOf, shapeOf, type Offset, type Piece, type PieceType } from './pieces'
import type { Theme } from './themes'

export type Pictures = Partial<Record<PieceType, HTMLImageElement>>

/** Calls `onLoad` with each picture that has come; until then its blocks can't be seen. */
export function picturesOf(theme: Theme, onLoad: () => void): Pictures {
  // With an empty map, every block falls through to the coloured drawing.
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

/** How blocks look: each is a square of `size`. */
export interface Look {
  theme: Theme
  pictures: Pictures
  size: number
}

/** All that has landed, and what lies behind it. */
export function drawBoard(context: CanvasRenderingContext2D, board: Board, look: Look): void {
  const { theme, size } = look
  context.fillStyle = theme.background
  context.fillRect(0, 0, size * board[0]!.length, size * board.length)
  board.forEach((cells, row) =>
    cells.forEach((block, column) => {
      if (block) return drawBlock(context, [column, row], block, theme.landed, look)
      if (!theme.grid) return
      context.fillStyle = theme.grid
      // The gap is left on both sides: with a size of 30 the square is 26 wide, and 4 pixels
      // separate neighbours.
      const side = size - 2 * lineWidth
      context.fillRect(column * size + lineWidth, row * size + lineWidth, side, side)
    }),
  )
}

export function drawPiece(context: CanvasRenderingContext2D, piece: Piece, look: Look): void {
  cellsOf(piece).forEach((place, part) =>
    drawBlock(context, place, { type: piece.type, turn: piece.turn, part }, look.theme.falling, look),
  )
}

function drawBlock(
  context: CanvasRenderingContext2D,
  [column, row]: Offset,
  block: Block,
  color: string | undefined,
  { theme, pictures, size }: Look,
) {
  // The shift, the rotation and the faint alpha set further down must not leak into the next
  // block, so they end with the restore.
  context.save()
  context.translate(column * size, row * size)
  context.imageSmoothingQuality = 'high'
  const picture = pictures[block.type]
  // A theme without one colour for this state needs `blocks`, or there is nothing to fall back on.
  if (picture) drawPicture(context, picture, block, theme.pictures!, size)
  else drawColored(context, color ?? theme.blocks![block.type], theme, size)
  context.restore()
}

function drawPicture(
  context: CanvasRenderingContext2D,
  picture: HTMLImageElement,
  { type, part, turn }: Block,
  shows: 'cell' | 'piece',
  size: number,
) {
  // The width is 0 until the picture has loaded, and dividing it up would give empty slices.
  if (!picture.naturalWidth) return
  if (shows === 'cell') return context.drawImage(picture, 0, 0, size, size)
  // The picture shows the piece unturned, so the slice comes from turn 0. An upright line has rows
  // -1 to -4: part 0 takes the lowest quarter, as -1 - -4 = 3.
  const shape = shapeOf(type, 0)
  const columns = shape.map(([column]) => column)
  const rows = shape.map(([, row]) => row)
  const width = picture.naturalWidth / (Math.max(...columns) - Math.min(...columns) + 1)
  const height = picture.naturalHeight / (Math.max(...rows) - Math.min(...rows) + 1)
  const left = width * (columns[part]! - Math.min(...columns))
  const top = height * (rows[part]! - Math.min(...rows))
  context.translate(size / 2, size / 2)
  // Turns count to the left, while a positive canvas angle goes clockwise. Rotating about the
  // cell's middle keeps the slice inside its cell.
  context.rotate((-turn * Math.PI) / 2)
  context.drawImage(picture, left, top, width, height, -size / 2, -size / 2, size, size)
}

function drawColored(
  context: CanvasRenderingContext2D,
  color: string,
  { outline, outlineWidth = lineWidth, highlight, core }: Theme,
  size: number,
) {
  context.fillStyle = color
  context.fillRect(0, 0, size, size)
  if (outline) {
    context.strokeStyle = outline
    context.lineWidth = outlineWidth
    context.strokeRect(0, 0, size, size)
  }
  if (highlight) {
    const inset = Math.round(0.23 * size)
    context.fillStyle = highlight
    context.fillRect(inset, inset, size - 2 * inset, lineWidth)
    // Starts below the horizontal line, so a translucent colour wouldn't be painted twice in the
    // corner.
    context.fillRect(inset, inset + lineWidth, lineWidth, size - 2 * inset - lineWidth)
  }
  if (core) {
    const inset = Math.round(0.3 * size)
    context.globalAlpha = 0.2
    context.fillStyle = core
    context.fillRect(inset, inset, size - 2 * inset, size - 2 * inset)
  }
}
