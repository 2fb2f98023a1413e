import { boundsOf, kinds, wholeArea, within } from './pieces'
import type { Place } from './pieces'

// A rough drawing, and how well pieces match it.

/**
 * Polygons like "0,0 4,0 4,3", of any size. What stands before one says more of it: "-" it stays free, "+" it
 * matters more that it is covered (a beak, an ear), or which piece alone may lie there: B, M and S for the big,
 * medium and small triangle, Q for the square (most heads), P for the parallelogram.
 */
export type Sketch = readonly string[]

/** The drawing lies in the middle of a field of 80 by 80 units, each of them 4 by 4 cells. */
export const units = 80
export const cellsOfUnit = 4
export const side = units * cellsOfUnit

/** What a cell of the drawing is, if it isn't for one kind of piece alone: those are numbered from `reserved` on. */
const [free, beside, on, important, reserved] = [-1, 0, 1, 2, 3]
const marks: Record<string, number> = {
  '-': free,
  '+': important,
  B: reserved,
  M: reserved + 1,
  S: reserved + 2,
  Q: reserved + 3,
  P: reserved + 4,
}

/** With the area of all pieces, and its centre in the middle. */
export function draw(sketch: Sketch): Int8Array {
  const polygons = sketch.map((text) => {
    const [, mark, points] = /^(?:(\S) )?(.*)$/.exec(text)!
    return {
      mark: mark ? marks[mark]! : on,
      points: points!.split(' ').map((pair) => pair.split(',').map(Number) as unknown as Place),
    }
  })
  const markAt = (x: number, y: number) => {
    const found = polygons.filter(({ points }) => within(points, x, y)).map(({ mark }) => mark)
    return found.includes(free) ? free : Math.max(beside, ...found)
  }

  const { left, right, top, bottom } = boundsOf(
    polygons.filter(({ mark }) => mark !== free).flatMap(({ points }) => points),
  )
  const step = Math.max(right - left, bottom - top) / 200
  let [count, sumX, sumY] = [0, 0, 0]
  for (let x = left; x < right; x += step)
    for (let y = top; y < bottom; y += step)
      if (markAt(x, y) > beside) {
        count++
        sumX += x
        sumY += y
      }

  const scale = Math.sqrt((count * step * step) / wholeArea) / cellsOfUnit
  const place = (cell: number) => (cell + 0.5 - side / 2) * scale
  return Int8Array.from({ length: side * side }, (_, cell) =>
    markAt(sumX / count + place(cell % side), sumY / count + place(Math.floor(cell / side))),
  )
}

/** For each kind of piece, what it gains by covering a cell. */
export function valuesOf(drawing: Int8Array): Float32Array[] {
  const away = distance(drawing, side, (mark) => mark > beside)
  const value = (mark: number, cell: number, kind: number) => {
    if (mark >= reserved) return mark - reserved === kind ? 1.7 : -1.5
    if (mark === beside) return Math.max(-2, 0.2 - away[cell]! / cellsOfUnit / 2)
    return mark === free ? -2 : mark === important ? 1.7 : on
  }
  return kinds.map((_, kind) => Float32Array.from(drawing, (mark, cell) => value(mark, cell, kind)))
}

/** How much of the drawing lies far from all pieces: a lost ear weighs more than a thinner back. */
export function missing(drawing: Int8Array, covered: Uint8Array): number {
  const away = distance(covered, units, (isCovered) => isCovered === 1)
  let sum = 0
  for (let unit = 0; unit < covered.length; unit++) {
    const [row, column] = [Math.floor(unit / units) + 0.5, (unit % units) + 0.5]
    const mark = drawing[(row * side + column) * cellsOfUnit]!
    if (mark > beside) sum += (Math.min(important, mark) * Math.min(8, away[unit]!)) / 2
  }
  return sum
}

/** For each cell, how far the nearest one is that counts. */
function distance(cells: ArrayLike<number>, width: number, counts: (cell: number) => boolean): Float32Array {
  const away = Float32Array.from(cells, (cell) => (counts(cell) ? 0 : 1e6))
  const relax = (cell: number, other: number, far: number) => {
    if (away[other]! + far < away[cell]!) away[cell] = away[other]! + far
  }
  for (const back of [-1, 1])
    for (let n = width + 1; n < away.length - width - 1; n++) {
      const cell = back < 0 ? n : away.length - 1 - n
      relax(cell, cell + back, 1)
      relax(cell, cell + back * width, 1)
      relax(cell, cell + back * (width + 1), 1.41)
      relax(cell, cell + back * (width - 1), 1.41)
    }
  return away
}
