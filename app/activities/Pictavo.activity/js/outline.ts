/*
 * Turns a balloon into path data, with one recipe for each kind. Width and height are half axes
 * around the middle: edge finds a point on that ellipse by its angle, inside one at 0.8 of the
 * way, and written rounds both coordinates to two decimals.
 */
import { tipOf, type Balloon, type Kind, type Point, type Side } from './balloon'

/** In degrees, from the right and downwards. */
const angles: Record<Side, number> = { der: 0, abajo: 90, izq: 180, arriba: 270 }

/** The line around a balloon, as the path of an SVG. */
export const outline = (balloon: Balloon): string => outlines[balloon.kind](balloon)

const outlines: Record<Kind, (balloon: Balloon) => string> = {
  GLOBE(balloon) {
    const angle = angleOf(balloon)
    // With the tail at 90 degrees the arc runs from 100 the long way round to 80, and the gap of
    // 20 degrees leads to the tip.
    const [from, to] = [written(edge(balloon, angle + 10)), written(edge(balloon, angle - 10))]
    return `M${from}A${balloon.width},${balloon.height},0,1,1,${to}L${written(tipOf(balloon))}Z`
  },

  CLOUD(balloon) {
    // Each scallop bulges towards the edge and ends inside, 20 degrees on; the next one begins its
    // bulge at 30. The last curve leads from 350 back to the start.
    const scallop = (angle: number) =>
      `C${[edge(balloon, angle), edge(balloon, angle + 10), inside(balloon, angle + 20)].map(written)}`
    const scallops = Array.from({ length: 12 }, (_, index) => scallop(index * 30)).join('')
    const end = written(edge(balloon, 0))
    return `M${end}${scallops}C${written(edge(balloon, 350))},${end},${end}Z`
  },

  EXCLAMATION(balloon) {
    const corners = Array.from({ length: 24 }, (_, index) => {
      // Corners lie 15 degrees apart, and each of the four angles is a multiple of 15. Another
      // angle would leave the balloon without a tip.
      if (index * 15 === angleOf(balloon)) return tipOf(balloon)
      return (index % 2 ? inside : edge)(balloon, index * 15)
    })
    return `M${corners.map(written).join('L')}Z`
  },

  RECTANGLE({ x, y, width, height }) {
    return `M${x - width},${y - height}h${2 * width}v${2 * height}h${-2 * width}Z`
  },
}

const angleOf = ({ side }: Balloon) => angles[side ?? 'abajo']

function edge({ x, y, width, height }: Balloon, degrees: number, reach = 1): Point {
  const angle = (degrees * Math.PI) / 180
  return { x: x + reach * width * Math.cos(angle), y: y + reach * height * Math.sin(angle) }
}

const inside = (balloon: Balloon, degrees: number) => edge(balloon, degrees, 0.8)

const written = ({ x, y }: Point) => `${x.toFixed(2)},${y.toFixed(2)}`
