/** From the top left, in units of the models. */
export interface Point {
  x: number
  y: number
}

/** A piece of a cubic curve: where it begins, its two handles, where it ends. */
export type Piece = readonly [Point, Point, Point, Point]

interface Knot extends Point {
  /** Directions of the pen in radians, where the hand has set them. */
  arriving?: number
  leaving?: number
  corner: boolean
}

/**
 * The smooth line of a pen through some points, such as "92,108 102,86/s 102,112s 126,108". A letter gives the
 * pen's direction there (n, e, s, w, or two of them), a slash a corner, with the new direction behind it.
 *
 * This is how METAFONT draws letters (John Hobby, "Smooth, easy to compute interpolating splines", 1986):
 * three points are enough for a bowl that looks round. Corners cut the line; each part is a curve for itself.
 */
export function penLine(points: string): Piece[][] {
  const knots = points.trim().split(/\s+/).map(readKnot)
  const parts: Piece[][] = []
  let begin = 0
  for (let end = 1; end < knots.length; end++) {
    if (!knots[end]!.corner && end < knots.length - 1) continue
    parts.push(smooth(knots.slice(begin, end + 1)))
    begin = end
  }
  return parts
}

const compass: Record<string, number> = { e: 0, se: 45, s: 90, sw: 135, w: 180, nw: 225, n: 270, ne: 315 }

function readKnot(text: string): Knot {
  const [, x, y, before, slash, after] = /^(\d+),(\d+)([nesw]*)(\/?)([nesw]*)$/.exec(text) ?? []
  const direction = (name?: string) => (name ? (compass[name]! * Math.PI) / 180 : undefined)
  const arriving = direction(before)
  const leaving = slash ? direction(after) : arriving
  return { x: Number(x), y: Number(y), arriving, leaving, corner: slash === '/' }
}

/** A direction that is set parts the line into two that know nothing of each other. */
function smooth(knots: Knot[]): Piece[] {
  const pieces: Piece[] = []
  let begin = 0
  for (let end = 1; end < knots.length; end++) {
    if (knots[end]!.arriving === undefined && end < knots.length - 1) continue
    pieces.push(...between(knots.slice(begin, end + 1)))
    begin = end
  }
  return pieces
}

function between(knots: Knot[]): Piece[] {
  const last = knots.length - 1
  const chords = knots.slice(1).map((knot, index) => {
    const { x, y } = knots[index]!
    return { length: Math.hypot(knot.x - x, knot.y - y), angle: Math.atan2(knot.y - y, knot.x - x) }
  })
  const turns = knots.map((_, index) =>
    index > 0 && index < last ? turn(chords[index]!.angle - chords[index - 1]!.angle) : 0,
  )
  const angles = leavingAngles(knots, chords, turns)
  return chords.map(({ length, angle }, index) => {
    const [from, to] = [knots[index]!, knots[index + 1]!]
    const leaving = angles[index]!
    const arriving = -turns[index + 1]! - angles[index + 1]!
    const near = length * reach(leaving, arriving)
    const far = length * reach(arriving, leaving)
    return [
      from,
      { x: from.x + near * Math.cos(angle + leaving), y: from.y + near * Math.sin(angle + leaving) },
      { x: to.x - far * Math.cos(angle - arriving), y: to.y - far * Math.sin(angle - arriving) },
      to,
    ]
  })
}

/** The angles between chord and pen for which the line bends alike on both sides of each point. */
function leavingAngles(
  knots: Knot[],
  chords: { length: number; angle: number }[],
  turns: number[],
): number[] {
  const last = knots.length - 1
  const { leaving } = knots[0]!
  const { arriving } = knots[last]!
  // Each row: what stands before the angles of the point before, of this one, and of the next; and their sum.
  const rows = knots.map((_, index): [number, number, number, number] => {
    if (index === 0) {
      return leaving === undefined ? [0, 1, 1, -turns[1]!] : [0, 1, 0, turn(leaving - chords[0]!.angle)]
    }
    if (index === last) {
      return arriving === undefined ? [1, 1, 0, 0] : [0, 1, 0, turn(arriving - chords[last - 1]!.angle)]
    }
    const [before, after] = [1 / chords[index - 1]!.length, 1 / chords[index]!.length]
    return [before, 2 * (before + after), after, -2 * before * turns[index]! - after * turns[index + 1]!]
  })
  if (last === 1 && leaving === undefined && arriving === undefined) return [0, 0]
  for (let index = 1; index <= last; index++) {
    const [above, row] = [rows[index - 1]!, rows[index]!]
    const share = row[0] / above[1]
    row[1] -= share * above[2]
    row[3] -= share * above[3]
  }
  const angles: number[] = []
  for (let index = last; index >= 0; index--) {
    const [, own, next, sum] = rows[index]!
    angles[index] = (sum - next * (angles[index + 1] ?? 0)) / own
  }
  return angles
}

/** How far a handle reaches, as a share of the chord: a circle stays a circle. */
function reach(own: number, other: number): number {
  const { sin, cos, sqrt } = Math
  const lean = sqrt(2) * (sin(own) - sin(other) / 16) * (sin(other) - sin(own) / 16) * (cos(own) - cos(other))
  return (2 + lean) / (3 + 1.5 * (sqrt(5) - 1) * cos(own) + 1.5 * (3 - sqrt(5)) * cos(other))
}

const turn = (angle: number) => angle - 2 * Math.PI * Math.round(angle / (2 * Math.PI))

/** Cuts a line into `count` steps of about the same length; corners and both ends stay where they are. */
export function steps(parts: Piece[][], count: number): Point[] {
  const traces = parts.map(fine)
  const lengths = traces.map((trace) => trace.at(-1)!.way)
  const whole = lengths.reduce((sum, length) => sum + length, 0)
  const points: Point[] = []
  let way = 0
  traces.forEach((trace, index) => {
    way += lengths[index]!
    const most = Math.round((way / whole) * count) - points.length
    for (let step = 1; step <= most; step++) points.push(placeAfter(trace, (lengths[index]! * step) / most))
  })
  return points
}

interface Place extends Point {
  way: number
}

/** So many places on the line that what lies between two of them is straight. */
function fine(pieces: Piece[]): Place[] {
  const places: Place[] = [{ ...pieces[0]![0], way: 0 }]
  for (const [a, b, c, d] of pieces) {
    for (let share = 1; share <= 100; share++) {
      const t = share / 100
      const u = 1 - t
      const mix = (axis: 'x' | 'y') =>
        u ** 3 * a[axis] + 3 * u * u * t * b[axis] + 3 * u * t * t * c[axis] + t ** 3 * d[axis]
      const [x, y] = [mix('x'), mix('y')]
      const before = places.at(-1)!
      places.push({ x, y, way: before.way + Math.hypot(x - before.x, y - before.y) })
    }
  }
  return places
}

function placeAfter(trace: Place[], way: number): Point {
  const { x, y } = trace.find((place) => place.way >= way - 1e-6)!
  return { x: Math.round(x), y: Math.round(y) }
}
