/**
 * Holds the three maps as rows of characters and does the arithmetic on their tiles: the ground of
 * a place, its neighbour in a heading, the steps between two places. x counts columns from the
 * left and y rows from the top, both from 0. Nothing here stops a place from lying outside the
 * board; such a place simply has no ground.
 */
export interface Place {
  x: number
  y: number
}

/** An index of `moves`: left, up, right, down. */
export type Heading = 0 | 1 | 2 | 3
export const headings: readonly Heading[] = [0, 1, 2, 3]

export const columns = 15
export const rows = 9

/**
 * The order must match Heading, and also the angles in the drawing, which are looked up by the
 * same index. Up is -1 because y grows downwards.
 */
const moves: readonly Place[] = [
  { x: -1, y: 0 },
  { x: 0, y: -1 },
  { x: 1, y: 0 },
  { x: 0, y: 1 },
]

export type Ground = 'grass' | 'trees' | 'mountain' | 'water'

const signs: Record<string, Ground> = { '-': 'grass', H: 'trees', '^': 'mountain', O: 'water' }

const drawn = {
  grass: [
    '---HOH-----H---',
    '----H----------',
    '---------------',
    '---------------',
    '---------------',
    '-----------H---',
    '-----H---------',
    '---------------',
    '---------H-H---',
  ],
  trees: [
    '------H--HHHH^-',
    '----H--H----HH-',
    '------H---H----',
    '---------------',
    '---------------',
    '---H-----------',
    '-------HH------',
    '-----H--H---H--',
    '---HHH---HH--H-',
  ],
  mountain: [
    '---HHH^^^HHH---',
    '----HHH^^HH--H-',
    '------H-HH-----',
    '---H-----------',
    '-------O-------',
    '-----------H---',
    '-----H-H-------',
    '-----HHH^H-H---',
    '----HHH^^^HHH--',
  ],
}

export type MapName = keyof typeof drawn

/** The ground of a tile; undefined beyond the edge. */
export const groundAt = (map: MapName, { x, y }: Place): Ground | undefined => signs[drawn[map][y]?.[x] ?? '']

export const nextTo = ({ x, y }: Place, heading: Heading): Place => ({
  x: x + moves[heading]!.x,
  y: y + moves[heading]!.y,
})

/**
 * Steps along rows and columns, with no diagonals: from (2, 1) to (5, 3) it is 3 + 2 = 5.
 */
export const distance = (one: Place, other: Place): number =>
  Math.abs(one.x - other.x) + Math.abs(one.y - other.y)
