import { oneOf, type Chance } from 'vorla-web/kit/chance'
import { cross, exact, exactPoint, minusSpot, sameSpot, spotOf, type ExactPoint, type Spot } from './exact'
import { boundsOf, centred, figureOf, meetings, middle, type Figure } from './figure'
import { areApart } from './outline'
import { cornersOf, fullSet, spotsOf, withCornerOn, type Tan, type TanType } from './tan'

/** From 0 up to 1, as `Math.random` gives it. */

const widest = 50
/** How much a side counts that goes on where another one ends: straight lines make a figure look like one thing. */
const inLine = 50
const mostTries = 100

/** A figure that nobody has drawn: the better one of two. */
export function randomFigure(chance: Chance = Math.random): Figure {
  const [a, b] = [oneFigure(chance), oneFigure(chance)]
  return centred(meetings(a.tans) >= meetings(b.tans) ? a : b)
}

function oneFigure(chance: Chance): Figure {
  for (;;) {
    const tans = layAll(chance)
    const figure = tans && figureOf(tans)
    if (figure) return figure
  }
}

function layAll(chance: Chance): Tan[] | null {
  const types = fullSet.map((type): TanType => (type === 4 && chance() < 0.5 ? 5 : type))
  const [first, ...others] = inRandomOrder(types, () => 1, chance)
  const anchor = exactPoint(exact(middle.x), exact(middle.y))
  const tans: Tan[] = [{ tanType: first!, anchor, orientation: Math.floor(chance() * 8) }]
  for (const tanType of others) {
    const tan = layOne(tans, tanType, chance)
    if (!tan) return null
    tans.push(tan)
  }
  return tans
}

/** One more piece, with a corner on a corner that is there; null when there is no room for it. */
function layOne(tans: readonly Tan[], tanType: TanType, chance: Chance): Tan | null {
  const corners = differentCorners(tans)
  for (let tried = 0; tried < mostTries; tried++) {
    const point = oneOf(corners, chance)
    const there = directionsAt(tans, spotOf(point))
    const weight = ({ sides }: Way) => 1 + inLine * sides.filter((side) => there.includes(side)).length
    const ways = inRandomOrder(waysToLay(tanType, point), weight, chance)
    const fitting = ways.find(({ tan }) => fits(tans, tan))
    if (fitting) return fitting.tan
  }
  return null
}

interface Way {
  tan: Tan
  /** Where its two sides lead from the point. */
  sides: number[]
}

const waysToLay = (tanType: TanType, point: ExactPoint): Way[] =>
  Array.from({ length: 8 }, (_, orientation) => {
    const spots = spotsOf({ tanType, anchor: point, orientation })
    return spots.map((spot, corner) => ({
      tan: withCornerOn({ tanType, orientation }, corner, point),
      sides: [corner - 1, corner + 1].map((next) => heading(minusSpot(spots.at(next % spots.length)!, spot))),
    }))
  }).flat()

function fits(tans: readonly Tan[], tan: Tan): boolean {
  const { width, height } = boundsOf([...tans, tan].flatMap(spotsOf))
  return Math.max(width, height) <= widest && tans.every((other) => areApart([other, tan]))
}

const differentCorners = (tans: readonly Tan[]): ExactPoint[] =>
  tans
    .flatMap(cornersOf)
    .filter((point, index, all) => all.findIndex((other) => sameSpot(spotOf(other), spotOf(point))) === index)

/** Where sides lead from a place, in steps of 45°. */
function directionsAt(tans: readonly Tan[], spot: Spot): number[] {
  const ways = tans.flatMap((tan) =>
    spotsOf(tan).flatMap((from, index, spots) => {
      const to = spots[(index + 1) % spots.length]!
      const [before, after] = [minusSpot(from, spot), minusSpot(to, spot)]
      if (sameSpot(from, spot)) return [heading(after)]
      if (sameSpot(to, spot)) return [heading(before)]
      const between = Math.abs(cross(before, after)) < 1e-4 && before.x * after.x + before.y * after.y < 0
      return between ? [heading(before), heading(after)] : []
    }),
  )
  return [...new Set(ways)]
}

const heading = ({ x, y }: Spot) => (Math.round(Math.atan2(y, x) / (Math.PI / 4)) + 8) % 8

/** What weighs more tends to come earlier. */
function inRandomOrder<Item>(items: readonly Item[], weight: (item: Item) => number, chance: Chance): Item[] {
  return items
    .map((item) => ({ item, turn: -Math.log(1 - chance()) / weight(item) }))
    .sort((a, b) => a.turn - b.turn)
    .map(({ item }) => item)
}
