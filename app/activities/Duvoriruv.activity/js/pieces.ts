/** In the order in which the choosers weigh them. */
export const types = ['line', 'square', 'arrow', 'leftHook', 'rightHook', 'leftZag', 'rightZag'] as const
export type PieceType = (typeof types)[number]

/** Columns to the right of the piece's anchor, and rows below it. */
export type Offset = readonly [column: number, row: number]

export interface Piece {
  readonly type: PieceType
  /** Quarter turns to the left: 0 to 3. */
  readonly turn: number
  readonly column: number
  /** A lying line hangs above its anchor, which may therefore stand below the floor. */
  readonly row: number
}

const read = (cells: string): Offset[] =>
  cells.split(' ').map((cell) => {
    const [column, above] = cell.split(',').map(Number)
    return [column!, 0 - above!]
  })

/**
 * The four cells of each piece in its four turns, as columns to the right of and rows above the anchor. The
 * first cell stays the first, however the piece is turned: its picture turns with it.
 */
const shapes: Record<PieceType, readonly (readonly Offset[])[]> = {
  line: ['0,1 0,2 0,3 0,4', '2,2 1,2 0,2 -1,2', '0,4 0,3 0,2 0,1', '-1,2 0,2 1,2 2,2'].map(read),
  square: ['0,0 1,0 0,1 1,1', '1,0 1,1 0,0 0,1', '1,1 0,1 1,0 0,0', '0,1 0,0 1,1 1,0'].map(read),
  arrow: ['0,1 1,1 2,1 1,2', '1,0 1,1 1,2 0,1', '2,1 1,1 0,1 1,0', '1,2 1,1 1,0 2,1'].map(read),
  leftHook: ['0,0 1,0 1,1 1,2', '2,0 2,1 1,1 0,1', '2,2 1,2 1,1 1,0', '0,2 0,1 1,1 2,1'].map(read),
  rightHook: ['2,0 1,0 1,1 1,2', '2,2 2,1 1,1 0,1', '0,2 1,2 1,1 1,0', '0,0 0,1 1,1 2,1'].map(read),
  leftZag: ['0,0 0,1 1,1 1,2', '2,1 1,1 1,2 0,2', '1,2 1,1 0,1 0,0', '0,2 1,2 1,1 2,1'].map(read),
  rightZag: ['1,0 1,1 0,1 0,2', '2,1 1,1 1,0 0,0', '0,2 0,1 1,1 1,0', '0,0 1,0 1,1 2,1'].map(read),
}

export const shapeOf = (type: PieceType, turn: number): readonly Offset[] => shapes[type][turn]!

export const cellsOf = ({ type, turn, column, row }: Piece): Offset[] =>
  shapeOf(type, turn).map(([x, y]) => [column + x, row + y])
