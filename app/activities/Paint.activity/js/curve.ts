import type { Point } from './surface'

/** Where a line has come to, and how it runs there. */
export interface Heading {
  point: Point
  /** Direction of the last piece, and of its very end, as angles. */
  chord: number | null
  end: number | null
}

export const start = (point: Point): Heading => ({ point, chord: null, end: null })

/** A sharper turn than this is a corner, and stays one. */
const corner = 1.1

/**
 * Leads a line on to the next point of the pointer. A fast pointer leaves points far apart: between them
 * the line bends as it did before, in short pieces, so that a quick circle is round.
 */
export function leadTo(from: Heading, to: Point): { way: Point[]; heading: Heading } {
  const { point } = from
  const length = Math.hypot(to.x - point.x, to.y - point.y)
  if (length === 0) return { way: [to], heading: from }
  const chord = Math.atan2(to.y - point.y, to.x - point.x)
  const turn = from.chord === null ? 0 : difference(chord, from.chord)
  const isCorner = Math.abs(turn) > corner
  const begin = isCorner || from.end === null ? 0 : difference(from.end, chord)
  const end = isCorner ? 0 : turn / 2

  const pieces = Math.ceil(Math.min(12, (length * (Math.abs(begin) + Math.abs(end))) / 3)) || 1
  const reach = length / 3
  const leave = { x: point.x + reach * Math.cos(chord + begin), y: point.y + reach * Math.sin(chord + begin) }
  const arrive = { x: to.x - reach * Math.cos(chord + end), y: to.y - reach * Math.sin(chord + end) }
  const way = Array.from({ length: pieces - 1 }, (_, index) => {
    const t = (index + 1) / pieces
    const mix = (axis: 'x' | 'y') =>
      (1 - t) ** 3 * point[axis] +
      3 * (1 - t) ** 2 * t * leave[axis] +
      3 * (1 - t) * t ** 2 * arrive[axis] +
      t ** 3 * to[axis]
    return { x: mix('x'), y: mix('y') }
  })
  return { way: [...way, to], heading: { point: to, chord, end: chord + end } }
}

/** From one angle to another, the shorter way round. */
const difference = (a: number, b: number) => Math.atan2(Math.sin(a - b), Math.cos(a - b))
