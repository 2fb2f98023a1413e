import { cellsOfUnit, draw, missing, side, units, valuesOf } from './field'
import type { Sketch } from './field'
import { boundsOf, kinds, minus, overlap, placeOf, plus, shapes, wholeArea, within } from './pieces'
import type { Exact, Place, Shape, Tan } from './pieces'

// Lays the seven pieces so that they look like a rough drawing: one after another, and after each the most
// promising beginnings are kept.

interface Piece {
  /** Its place in `shapes`. */
  shape: number
  /** From the anchor of the first piece. */
  anchor: Exact
  outline: readonly Place[]
}

interface Beginning {
  pieces: Piece[]
  /** Where the anchor of the first piece lies on the drawing. */
  from: Place
  /** How many of each kind are still to come. */
  left: number[]
  /**
   * Area on the drawing, less what lies beside it, and the edges that pieces share: the longer they are, the
   * smoother is the figure. Pieces still to come count as lying on the drawing.
   */
  hope: number
}

/** What a shape gains on the drawing with its anchor somewhere. */
type Gain = (shape: number, x: number, y: number) => number

/** The best figures that really differ. */
export function fit(sketch: Sketch, { breadth = 700, keep = 8 } = {}): Tan[][] {
  const drawing = draw(sketch)
  const gain = gainOn(valuesOf(drawing))
  let beginnings = starts(gain).slice(0, breadth)
  while (beginnings[0] && beginnings[0].pieces.length < 7) beginnings = withOneMore(beginnings, gain, breadth)

  const found: { pieces: Piece[]; covered: Uint8Array }[] = []
  const judged = beginnings.map((whole) => {
    const covered = coveredBy(whole)
    return { pieces: whole.pieces, covered, score: whole.hope - missing(drawing, covered) }
  })
  for (const one of judged.sort((a, b) => b.score - a.score)) {
    if (found.length === keep) break
    if (found.every(({ covered }) => difference(covered, one.covered) > 40)) found.push(one)
  }
  return found.map(({ pieces }) =>
    pieces.map(({ shape, anchor }) => ({ type: shapes[shape]!.type, turn: shapes[shape]!.turn, anchor })),
  )
}

/** The first big triangle lies anywhere. */
function starts(gain: Gain): Beginning[] {
  const all: Beginning[] = []
  shapes.forEach(({ type, kind, area, outline }, shape) => {
    if (type !== 0) return
    const left = kinds.map(({ count }, other) => (other === kind ? count - 1 : count))
    for (let x = -30; x <= 30; x++)
      for (let y = -30; y <= 30; y++) {
        const match = gain(shape, x, y)
        const pieces: Piece[] = [{ shape, anchor: [0, 0, 0, 0], outline }]
        if (match > area * 0.6) all.push({ pieces, from: [x, y], left, hope: match + wholeArea - area })
      }
  })
  return all.sort((a, b) => b.hope - a.hope)
}

/** Adds a piece to each, corner on corner or the middle of an edge on that of another: so all places stay exact. */
function withOneMore(beginnings: Beginning[], gain: Gain, breadth: number, least = 0.1): Beginning[] {
  // There are millions of places, so they are numbers in a row. Objects are made only of those looked at.
  const hopes: number[] = []
  const ways: number[] = []
  const meetings = beginnings.map(({ pieces }) =>
    (['corners', 'middles'] as const).map((part) =>
      distinct(
        pieces.flatMap(({ shape, anchor }) => shapes[shape]![part].map((point) => plus(anchor, point))),
      ),
    ),
  )
  beginnings.forEach(({ pieces, from, left, hope }, beginning) => {
    const full = fullSquares(pieces)
    meetings[beginning]!.forEach((points, part) => {
      for (let point = 0; point < points.length; point++) {
        const [pointX, pointY] = placeOf(points[point]!)
        for (let shape = 0; shape < shapes.length; shape++) {
          const { kind, area } = shapes[shape]!
          if (!left[kind]) continue
          const own = ownPoints[part]![shape]!
          for (let place = 0; place < own.length; place++) {
            const x = pointX - own[place]![0]
            const y = pointY - own[place]![1]
            const match = gain(shape, from[0] + x, from[1] + y)
            if (match < area * least || isOn(full, insides[shape]!, x, y)) continue
            hopes.push(hope + match - area)
            ways.push((((beginning * 2 + part) * 64 + point) * 64 + shape) * 4 + place)
          }
        }
      }
    })
  })

  const seen = new Set<number>()
  const next: Beginning[] = []
  for (const index of highest(hopes, breadth * 40)) {
    // Shared edges can still lift a later one, but hardly by more than this.
    if (next.length > breadth * 5) break
    const way = ways[index]!
    const place = way % 4
    const shape = Math.floor(way / 4) % 64
    const point = Math.floor(way / 4 / 64) % 64
    const part = Math.floor(way / 4 / 64 / 64) % 2
    const beginning = Math.floor(way / 4 / 64 / 64 / 2)

    const { pieces, from, left } = beginnings[beginning]!
    const { kind, corners, middles, outline } = shapes[shape]!
    const anchor = minus(meetings[beginning]![part]![point]!, (part ? middles : corners)[place]!)
    const [x, y] = placeOf(anchor)
    const piece: Piece = { shape, anchor, outline: outline.map(([dx, dy]) => [x + dx, y + dy]) }
    const all = [...pieces, piece]
    const key = keyOf(all)
    if (seen.has(key)) continue
    seen.add(key)
    if (pieces.some((other) => overlap(piece.outline, other.outline))) continue
    const shared = pieces.reduce((sum, other) => sum + sharedEdge(piece.outline, other.outline), 0)
    const stillLeft = left.map((count, other) => (other === kind ? count - 1 : count))
    next.push(settled({ pieces: all, from, left: stillLeft, hope: hopes[index]! + shared }, gain))
  }
  // Some drawings have no room for the last pieces: then they lie beside it.
  if (next.length < breadth / 4 && least > 0) return withOneMore(beginnings, gain, breadth, -0.6)
  return next.sort((a, b) => b.hope - a.hope).slice(0, breadth)
}

const ownPoints = (['corners', 'middles'] as const).map((part) =>
  shapes.map((shape) => shape[part].map(placeOf)),
)

/** Moved as a whole to where it fits best. */
function settled(beginning: Beginning, gain: Gain): Beginning {
  const matchAt = (x: number, y: number) =>
    beginning.pieces.reduce(
      (sum, { shape, outline }) => sum + gain(shape, x + outline[0]![0], y + outline[0]![1]),
      0,
    )
  let [x, y] = beginning.from
  const before = matchAt(x, y)
  let most = before
  for (const step of [1, 0.5])
    for (let moved = true; moved;) {
      moved = false
      for (const [dx, dy] of [
        [step, 0],
        [-step, 0],
        [0, step],
        [0, -step],
      ] as const) {
        const match = matchAt(x + dx, y + dy)
        if (match > most + 1e-9) [most, x, y, moved] = [match, x + dx, y + dy, true]
      }
    }
  return { ...beginning, from: [x, y], hope: beginning.hope + most - before }
}

/** A piece is tried at so many places for a unit. */
const placesOfUnit = 2
/** More than any edge of a piece. */
const longest = 26

/** Counted beforehand for all shapes and places. */
function gainOn(values: Float32Array[]): Gain {
  const width = units * placesOfUnit
  const margin = (longest * placesOfUnit) / 2
  const tables = shapes.map((shape) => {
    const samples = samplesOf(shape)
    const table = new Float32Array(width * width).fill(-1e3)
    const value = values[shape.kind]!
    for (let row = margin; row <= width - margin; row++)
      for (let column = margin; column <= width - margin; column++) {
        const anchor = (row * side + column) * (cellsOfUnit / placesOfUnit)
        let sum = 0
        for (const sample of samples) sum += value[anchor + sample] ?? -2
        table[row * width + column] = (sum * shape.area) / samples.length
      }
    return table
  })
  return (shape, x, y) => {
    const column = Math.round((x + units / 2) * placesOfUnit)
    const row = Math.round((y + units / 2) * placesOfUnit)
    const isOnField = column >= 0 && row >= 0 && column < width && row < width
    return isOnField ? tables[shape]![row * width + column]! : -1e3
  }
}

/** Cells of the drawing that a shape covers, from its anchor. Not all: about one for each unit. */
function samplesOf({ outline }: Shape): number[] {
  const samples: number[] = []
  for (let y = -longest; y <= longest; y += 0.9)
    for (let x = -longest; x <= longest; x += 0.9)
      if (within(outline, x + 0.013, y + 0.017))
        samples.push(Math.round(y * cellsOfUnit) * side + Math.round(x * cellsOfUnit))
  return samples
}

/** Units to each side of the first anchor: no figure reaches further. */
const reach = 64

/** Squares of one unit that lie wholly on a piece. A piece with a point in one of them need not be looked at. */
function fullSquares(pieces: readonly Piece[]): Uint8Array {
  const full = new Uint8Array(4 * reach * reach)
  for (const { outline } of pieces) {
    const { left, right, top, bottom } = boundsOf(outline)
    for (let x = Math.ceil(left); x < Math.floor(right); x++)
      for (let y = Math.ceil(top); y < Math.floor(bottom); y++)
        if ([0.01, 0.99].every((dx) => [0.01, 0.99].every((dy) => within(outline, x + dx, y + dy))))
          full[(y + reach) * 2 * reach + x + reach] = 1
  }
  return full
}

function isOn(full: Uint8Array, points: readonly Place[], x: number, y: number): boolean {
  for (const [dx, dy] of points)
    if (full[(Math.floor(y + dy) + reach) * 2 * reach + Math.floor(x + dx) + reach]) return true
  return false
}

/** The middle of each shape, and a point near each corner. */
const insides = shapes.map(({ outline }): Place[] => {
  const [middleX, middleY] = [0, 1].map((axis) => average(outline.map((corner) => corner[axis]!))) as [
    number,
    number,
  ]
  const near = ([x, y]: Place): Place => [x * 0.75 + middleX * 0.25, y * 0.75 + middleY * 0.25]
  return [[middleX, middleY], ...outline.map(near)]
})

function average(numbers: number[]): number {
  return numbers.reduce((a, b) => a + b) / numbers.length
}

/** Where the highest numbers stand, in falling order. Sorting all of them would take longer than the search. */
function highest(numbers: number[], count: number): number[] {
  const most = numbers.reduce((a, b) => Math.max(a, b), -Infinity)
  const steps = 4000
  const stepOf = (number: number) => Math.min(steps - 1, Math.floor((most - number) * 4))
  const countOf = new Int32Array(steps)
  for (const number of numbers) countOf[stepOf(number)]!++
  let last = 0
  for (let sum = 0; last < steps - 1 && sum < count; last++) sum += countOf[last]!
  const chosen: number[] = []
  numbers.forEach((number, index) => {
    if (stepOf(number) <= last) chosen.push(stepOf(number) * 2 ** 32 + index)
  })
  return Array.from(Float64Array.from(chosen).sort(), (entry) => entry % 2 ** 32)
}

function distinct(points: Exact[]): Exact[] {
  return [...new Map(points.map((point) => [String(point), point])).values()]
}

/** The same number for the same arrangement, in whatever order it was laid. */
function keyOf(pieces: readonly Piece[]): number {
  const middleX = average(pieces.map(({ outline }) => outline[0]![0]))
  const middleY = average(pieces.map(({ outline }) => outline[0]![1]))
  return pieces.reduce(
    (sum, { shape, outline }) => sum + mixed(shape, outline[0]![0] - middleX, outline[0]![1] - middleY),
    0,
  )
}

/** A number that looks like chance, so that sums of different ones differ. */
function mixed(shape: number, x: number, y: number): number {
  const first = Math.imul(Math.round(x * 8.3) + 4099, 0x9e3779b1) ^ Math.imul(shape + 1, 0x85ebca6b)
  const second =
    Math.imul(first ^ (first >>> 15), 0xc2b2ae35) ^ Math.imul(Math.round(y * 8.3) + 8191, 0x27d4eb2f)
  return (
    (Math.imul(second ^ (second >>> 13), 0x165667b1) >>> 0) * 2 ** 16 + ((first ^ (second >>> 7)) & 0xffff)
  )
}

/** Length that the edges of two pieces have in common. */
function sharedEdge(one: readonly Place[], other: readonly Place[]): number {
  let sum = 0
  for (let i = 0; i < one.length; i++) {
    const [ax, ay] = one[i]!
    const [bx, by] = one[(i + 1) % one.length]!
    const length = Math.hypot(bx - ax, by - ay)
    const [ux, uy] = [(bx - ax) / length, (by - ay) / length]
    for (let j = 0; j < other.length; j++) {
      const [cx, cy] = other[j]!
      if (Math.abs(ux * (cy - ay) - uy * (cx - ax)) > 1e-5) continue
      const [dx, dy] = other[(j + 1) % other.length]!
      if (Math.abs(ux * (dy - ay) - uy * (dx - ax)) > 1e-5) continue
      const from = ux * (cx - ax) + uy * (cy - ay)
      const to = ux * (dx - ax) + uy * (dy - ay)
      sum += Math.max(0, Math.min(length, Math.max(from, to)) - Math.max(0, Math.min(from, to)))
    }
  }
  return sum
}

/** Which units of the field are covered, 1 or 0. */
function coveredBy({ pieces, from: [x, y] }: Beginning): Uint8Array {
  const covered = new Uint8Array(units * units)
  for (const { outline } of pieces) {
    const { left, right, top, bottom } = boundsOf(outline)
    const inField = (place: number) => Math.min(units - 1, Math.max(0, Math.floor(place + units / 2)))
    for (let row = inField(top + y); row <= inField(bottom + y); row++)
      for (let column = inField(left + x); column <= inField(right + x); column++)
        if (within(outline, column + 0.5 - units / 2 - x, row + 0.5 - units / 2 - y))
          covered[row * units + column] = 1
  }
  return covered
}

function difference(one: Uint8Array, other: Uint8Array): number {
  return one.reduce((sum, unit, place) => sum + (unit ^ other[place]!), 0)
}
