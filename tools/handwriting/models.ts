import { penLine, steps, type Piece, type Point } from './curve'
import { figure, lower, number, upper, type Stroke } from './hand'

/** Units across a picture, and as many down. */
const size = 210
const lineWidth = 6

const hands = { lower, upper, word: {}, number, figure }

/** The five sets of models as the activity keeps them. */
export const templates = () =>
  Object.entries(hands).map(([set, models]) => ({
    name: `template-${set}`,
    images: Object.entries<Stroke[]>(models).map(([name, strokes]) => ({
      ...letterOf(set, name),
      image: `icons/${set}-${name}.svg`,
      starts: strokes.map(written),
    })),
  }))

/** Letters have two forms where the next or the last one would not meet them; the second is only for words. */
function letterOf(set: string, name: string) {
  if (set === 'figure') return {}
  const [character, form] = name.split('-')
  const letter = set === 'upper' ? character!.toUpperCase() : character!
  if (!form) return { letter }
  return { letter, visible: false, ...(form === 'lo' ? { low: true } : { high: true }) }
}

function written([count, way]: Stroke): Point & { path: Point[] } {
  const [x, y] = way.match(/\d+/g)!.map(Number) as [number, number]
  return { x, y, path: count ? steps(penLine(way), count) : [] }
}

/** Each picture shows what its strokes write, so the two always match. */
export function* pictures(): Generator<{ name: string; text: string }> {
  for (const [set, models] of Object.entries(hands)) {
    for (const [name, strokes] of Object.entries<Stroke[]>(models)) {
      yield { name: `${set}-${name}.svg`, text: drawing(strokes) }
    }
  }
}

const drawing = (strokes: Stroke[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${size} ${size}">
<path d="${strokes.map(lineOf).join('')}" fill="none" stroke="#8d96a8" stroke-width="${lineWidth}" stroke-linecap="round" stroke-linejoin="round"/>
</svg>
`

function lineOf([count, way]: Stroke): string {
  return count ? penLine(way).map(curveOf).join('') : `M${way}h0`
}

const curveOf = (pieces: Piece[]) =>
  `M${place(pieces[0]![0])}${pieces.map(([, ...rest]) => `C${rest.map(place).join(' ')}`).join('')}`

const place = ({ x, y }: Point) => `${Number(x.toFixed(1))},${Number(y.toFixed(1))}`
