import { compareSpots, cross, minusSpot, sameSpot, type Spot } from './exact'
import { spotsOf, type Tan } from './tan'

/** The corners of a silhouette: the border round everything first, then each hole. */
export type Outline = readonly (readonly Spot[])[]

interface Edge {
  from: Spot
  to: Spot
}

/** The outline of pieces that hang together, if only by a corner, and don't overlap. */
export function outlineOf(tans: readonly Tan[]): Outline | null {
  if (!areApart(tans)) return null
  const walks = walkAll(borderOf(tans))
  return walks.filter((walk) => area(walk) > 0).length === 1 ? walks.map(withoutStraights) : null
}

export const sameOutline = (a: Outline, b: Outline): boolean =>
  a.length === b.length &&
  a.every((walk, index) => {
    const other = b[index]!
    return walk.length === other.length && walk.every((spot, place) => sameSpot(spot, other[place]!))
  })

/** Positive for the border round everything, negative for a hole. */
export const area = (walk: readonly Spot[]): number =>
  walk.reduce((sum, spot, index) => sum + cross(walk[(index + 1) % walk.length]!, spot), 0) / 2

/** Pieces have no dents: so two of them are apart if one of their sides has the other piece beyond it. */
export function areApart(tans: readonly Tan[]): boolean {
  const pieces = tans.map(walkRound)
  const beyondSide = (piece: Spot[], other: Spot[]) =>
    sidesOf(piece).some(({ from, to }) =>
      other.every((spot) => cross(minusSpot(to, from), minusSpot(spot, from)) > -1e-4),
    )
  return pieces.every((piece, index) =>
    pieces.slice(index + 1).every((other) => beyondSide(piece, other) || beyondSide(other, piece)),
  )
}

/** Its corners anticlockwise, as seen on the screen: whoever walks there has the piece on her left. */
function walkRound(tan: Tan): Spot[] {
  const spots = spotsOf(tan)
  return area(spots) > 0 ? spots : spots.reverse()
}

const sidesOf = (walk: readonly Spot[]): Edge[] =>
  walk.map((from, index) => ({ from, to: walk[(index + 1) % walk.length]! }))

/** Sides, cut wherever another piece has a corner, without those along which two pieces touch. */
function borderOf(tans: readonly Tan[]): Edge[] {
  const corners = tans.flatMap(spotsOf)
  const border: Edge[] = []
  for (const edge of tans.flatMap((tan) => sidesOf(walkRound(tan)).flatMap((side) => cut(side, corners)))) {
    const opposite = border.findIndex(({ from, to }) => sameSpot(from, edge.to) && sameSpot(to, edge.from))
    if (opposite < 0) border.push(edge)
    else border.splice(opposite, 1)
  }
  return border
}

function cut({ from, to }: Edge, corners: readonly Spot[]): Edge[] {
  const way = minusSpot(to, from)
  const along = (spot: Spot) => {
    const part = minusSpot(spot, from)
    return (part.x * way.x + part.y * way.y) / (way.x ** 2 + way.y ** 2)
  }
  const stops = corners
    .filter((spot) => Math.abs(cross(way, minusSpot(spot, from))) < 1e-4)
    .map((spot) => ({ spot, part: along(spot) }))
    .filter(({ part }) => part > 1e-6 && part < 1 - 1e-6)
    .sort((a, b) => a.part - b.part)
    .map(({ spot }) => spot)
    .filter((spot, index, all) => index === 0 || !sameSpot(spot, all[index - 1]!))
  return [from, ...stops].map((spot, index) => ({ from: spot, to: stops[index] ?? to }))
}

/** Follows the border from its leftmost corner, then what is left from the leftmost corner there. */
function walkAll(border: readonly Edge[]): Spot[][] {
  const left = new Set([...border].sort((a, b) => compareSpots(a.from, b.from) || heading(b) - heading(a)))
  const walks: Spot[][] = []
  for (const first of left) {
    const walk: Spot[] = []
    for (let edge: Edge | undefined = first; edge; edge = nextOf(edge, left)) {
      walk.push(edge.from)
      left.delete(edge)
      if (sameSpot(edge.to, first.from) && nextOf(edge, [first, ...left]) === first) break
    }
    walks.push(walk)
  }
  return walks
}

const heading = ({ from, to }: Edge) => Math.atan2(to.y - from.y, to.x - from.x)

/** Where pieces touch in a corner only, the way goes on along the same empty place. */
function nextOf(edge: Edge, border: Iterable<Edge>): Edge | undefined {
  const back = heading({ from: edge.to, to: edge.from })
  const turn = (next: Edge) => (heading(next) - back + 4 * Math.PI) % (2 * Math.PI)
  return [...border].filter(({ from }) => sameSpot(from, edge.to)).sort((a, b) => turn(b) - turn(a))[0]
}

/** Only where the border turns is there a corner. */
function withoutStraights(walk: readonly Spot[]): Spot[] {
  return walk.filter((spot, index) => {
    const before = minusSpot(spot, walk.at(index - 1)!)
    const after = minusSpot(walk[(index + 1) % walk.length]!, spot)
    return Math.abs(cross(before, after)) > 1e-4
  })
}
