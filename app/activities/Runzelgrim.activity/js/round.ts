import { oneOf, type Chance } from 'vorla-web/kit/chance'
import { bar, collide, sizeOf, type Place, type Size } from './field'

export interface Lake extends Place {
  /** Which of the four pictures. */
  readonly j: number
}

export interface Letter extends Place {
  readonly letter: string
}

/** For each column, from left to right, the rows in which its lake may lie: there is always a way round. */
const rows = [
  [0, 1, 2, 4, 5],
  [0, 2, 5],
  [0, 2, 3, 4, 5],
  [0, 4],
  [0, 1, 2, 4, 5],
  [0, 2, 4, 5],
]

const tries = 200

/** Neighbours touch, but never overlap. */
export function layLakes(field: Size, chance: Chance): Lake[] {
  const fox = sizeOf('fox', field)
  const { width } = sizeOf('lake', field)
  return rows.map((allowed, column) => ({
    x: fox.width + column * width,
    y: fox.height + (bar + oneOf(allowed, chance) / 10) * field.height,
    j: Math.floor(chance() * 4),
  }))
}

/** "Ẹ́" is one letter, though no single character stands for it. */
const lettersOf = (word: string): string[] =>
  Array.from(new Intl.Segmenter().segment(word), ({ segment }) => segment)

/**
 * Scatters a word. Each letter keeps away from the others, and a tenth of the screen from the corner of each
 * lake; when that leaves too little room, any free place will do.
 */
export function scatter(
  word: string,
  lakes: readonly Lake[],
  field: Size,
  screen: Size,
  chance: Chance,
): Letter[] {
  const size = sizeOf('letter', field)
  const letters: Letter[] = []
  const isApart = (place: Place, others: readonly Place[], { width, height }: Size) =>
    !others.some(({ x, y }) => collide({ ...place, ...size }, { x, y, width, height }))

  function apartFromAll(): Place | null {
    for (let count = 0; count < tries; count++) {
      const place = placeAt(chance(), chance(), field)
      if (isApart(place, lakes, tenthOf(screen)) && isApart(place, letters, size)) return place
    }
    return null
  }

  let dry: Place[] | null = null
  let free: Place[] = []
  for (const letter of lettersOf(word)) {
    let place = dry ? null : apartFromAll()
    if (!place) {
      dry ??= free = everywhere(field).filter((place) => isApart(place, lakes, tenthOf(field)))
      free = free.filter((place) => isApart(place, letters, size))
      place = oneOf(free.length > 0 ? free : dry, chance)
    }
    letters.push({ ...place, letter })
  }
  return letters
}

/** Letters lie where the fox gets to from all sides. */
const placeAt = (right: number, down: number, { width, height }: Size): Place => ({
  x: Math.floor(right * 0.7 * width) + 0.1 * width,
  y: Math.floor(down * 0.65 * height) + 0.2 * height,
})

const everywhere = (field: Size): Place[] =>
  Array.from({ length: 40 * 40 }, (_, number) =>
    placeAt((number % 40) / 40, Math.floor(number / 40) / 40, field),
  )

const tenthOf = ({ width, height }: Size): Size => ({ width: width / 10, height: height / 10 })
