/** A place on the grid, in its own units. */
export interface Place {
  x: number
  y: number
}

const cell = 120
const half = cell / 2
const columns = 6
const rows = 5
export const grid = { width: columns * cell, height: rows * cell }

/**
 * The eight triangles of a cell: four make a diamond in its middle, the others fill its corners. A letter of
 * a stored drawing belongs to the triangle at its place, so their order never changes.
 */
const triangles = [
  '60,60 60,0 120,60',
  '60,60 120,60 60,120',
  '60,60 60,120 0,60',
  '60,60 0,60 60,0',
  '0,0 60,0 0,60',
  '120,0 120,60 60,0',
  '120,120 60,120 120,60',
  '0,120 0,60 60,120',
].map((corners) => corners.split(' ').map((corner) => corner.split(',').map(Number) as [number, number]))

/** The corners of all triangles. */
export const pieces: readonly Place[][] = Array.from({ length: columns * rows }, (_, index) =>
  triangles.map((corners) =>
    corners.map(([x, y]) => ({
      x: x + cell * (index % columns),
      y: y + cell * Math.floor(index / columns),
    })),
  ),
).flat()

export const outline = (piece: number): string =>
  `M${pieces[piece]!.map(({ x, y }) => `${x} ${y}`).join('L')}z`

/** The triangle at a place; −1 beside the grid. */
export function pieceAt({ x, y }: Place): number {
  if (x < 0 || y < 0 || x >= grid.width || y >= grid.height) return -1
  const [right, down] = [(x % cell) - half, (y % cell) - half]
  const inDiamond = Math.abs(right) + Math.abs(down) < half
  // Both rings of triangles are counted clockwise, the diamond from the top right, the corners from the top left.
  const quarter = down < 0 ? (right < 0 ? 3 : 0) : right < 0 ? 2 : 1
  const triangle = inDiamond ? quarter : 4 + ((quarter + 1) % 4)
  return 8 * (columns * Math.floor(y / cell) + Math.floor(x / cell)) + triangle
}

/** All triangles that a stroke touches on its way: between two moves of a quick hand lie several. */
export function piecesOnWay(from: Place, to: Place): Set<number> {
  const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / 4) || 1
  const touched = new Set<number>()
  for (let step = 0; step <= steps; step++) {
    const part = step / steps
    touched.add(pieceAt({ x: from.x + part * (to.x - from.x), y: from.y + part * (to.y - from.y) }))
  }
  touched.delete(-1)
  return touched
}

/** The next triangle in a direction; the same one at the edge. */
export function neighbour(piece: number, right: number, down: number): number {
  const corners = pieces[piece]!
  const middle = (along: 'x' | 'y') => corners.reduce((sum, corner) => sum + corner[along], 0) / 3
  const place = { x: middle('x'), y: middle('y') }
  while (pieceAt(place) === piece) {
    place.x += right
    place.y += down
  }
  return pieceAt(place) < 0 ? piece : pieceAt(place)
}
