import type { Box, Size } from './surface'

/** A state of the board, cut into squares. States that follow each other share the squares that are alike. */
export interface Snapshot extends Size {
  readonly squares: readonly Square[]
}

type Square = Uint32Array<ArrayBuffer>
type Board = Pick<CanvasRenderingContext2D, 'getImageData' | 'putImageData' | 'canvas'>

/** Of a square, in pixels, like all sizes here. */
const side = 128

/** The squares that a box lies on, by their places in the list. */
export function squaresUnder(board: Size, { left, top, width, height }: Box): number[] {
  const under = (from: number, length: number, end: number) => {
    const first = Math.max(0, Math.floor(from / side))
    const last = Math.floor(Math.min(from + length, end - 1) / side)
    return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index)
  }
  const columns = under(left, width, board.width)
  const inRow = Math.ceil(board.width / side)
  return under(top, height, board.height).flatMap((row) => columns.map((column) => row * inRow + column))
}

const allSquares = ({ width, height }: Size) =>
  squaresUnder({ width, height }, { left: 0, top: 0, width, height })

/** The board at the start, known without a look: reading all its pixels would hold up the first view. */
export function whiteBoard({ width, height }: Size): Snapshot {
  const whites = new Map<number, Square>()
  const squares = allSquares({ width, height }).map((index) => {
    const place = placeOf({ width, height }, index)
    const size = place.width * place.height
    const white = whites.get(size) ?? new Uint32Array(size).fill(0xffffffff)
    whites.set(size, white)
    return white
  })
  return { width, height, squares }
}

/** What the board shows now, or `before` itself when that is the same. Only what was drawn on is looked at. */
export function snapshotOf(board: Board, before: Snapshot, drawnOn: Iterable<number>): Snapshot {
  const { width, height } = board.canvas
  const known = isAsLarge(board.canvas, before) ? before : null
  const squares = known ? [...known.squares] : []
  const looked = known ? drawnOn : allSquares(board.canvas)
  for (const index of looked) {
    const { left, top, width, height } = placeOf(board.canvas, index)
    const square = new Uint32Array(board.getImageData(left, top, width, height).data.buffer)
    if (!squares[index] || !isAlike(squares[index], square)) squares[index] = square
  }
  const isSame = known?.squares.every((square, index) => square === squares[index])
  return isSame ? known! : { width, height, squares }
}

/** Whether two states look the same, also when they were reached in other ways. */
export const looksLike = (one: Snapshot, other: Snapshot) =>
  isAsLarge(one, other) &&
  one.squares.every(
    (square, index) => square === other.squares[index] || isAlike(square, other.squares[index]!),
  )

/** Paints a state back, where the board doesn't show it already. */
export function restore(board: Board, state: Snapshot, shown: Snapshot, drawnOn: Set<number>): void {
  const known = isAsLarge(board.canvas, shown) && isAsLarge(shown, state) ? shown : null
  state.squares.forEach((square, index) => {
    if (square === known?.squares[index] && !drawnOn.has(index)) return
    const { left, top, width } = placeOf(state, index)
    board.putImageData(new ImageData(new Uint8ClampedArray(square.buffer), width), left, top)
  })
}

/** Paints what is different in `after`, pixel by pixel. Both states are of the same size. */
export function addChanges(board: Board, before: Snapshot, after: Snapshot): void {
  after.squares.forEach((square, index) => {
    const old = before.squares[index]!
    if (square === old) return
    const { left, top, width, height } = placeOf(after, index)
    const now = board.getImageData(left, top, width, height)
    const pixels = new Uint32Array(now.data.buffer)
    square.forEach((pixel, at) => pixel !== old[at] && (pixels[at] = pixel))
    board.putImageData(now, left, top)
  })
}

const isAsLarge = (a: Size, b: Size) => a.width === b.width && a.height === b.height

function placeOf(board: Size, index: number): Box {
  const inRow = Math.ceil(board.width / side)
  const left = (index % inRow) * side
  const top = Math.floor(index / inRow) * side
  return { left, top, width: Math.min(side, board.width - left), height: Math.min(side, board.height - top) }
}

function isAlike(a: Square, b: Square): boolean {
  for (let i = 0; i < a.length; i++) if (a[i] !== b[i]) return false
  return true
}
