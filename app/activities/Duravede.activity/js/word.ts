import type { Library, PictureItem, Point, Stroke } from './library'

export interface WrittenWord {
  readonly letters: readonly { readonly image: string; readonly left: number }[]
  readonly strokes: readonly Stroke[]
  readonly width: number
}

/** Room before the first letter and behind the last one. */
const margin = 3

/** Puts the letters of a word together, each where the one before it ends. */
export function writeWord(library: Library, text: string): WrittenWord {
  const letters: { image: string; left: number }[] = []
  const strokes: Stroke[] = []
  const dots: Stroke[] = []
  let width = margin
  for (const item of lettersFor(library, text)) {
    const { from, to } = extent(item, letters.length === 0)
    const left = width - from
    const moved = item.starts.map((stroke) => moveStroke(stroke, left))
    // The pen goes on to the end of the word before it sets the dots.
    if (/^[ij]$/.test(item.letter!)) dots.push(moved.pop()!)
    strokes.push(...moved)
    letters.push({ image: item.image, left })
    width += to - from
  }
  return { letters, strokes: [...strokes, ...dots], width: width + margin }
}

type Letter = PictureItem & { starts: readonly Stroke[] }

function lettersFor(library: Library, text: string): Letter[] {
  const items = library.flatMap(({ images }) => images) as PictureItem[]
  return [...text].flatMap((character, place) => {
    const low = /[bovw]/.test(character) && place < text.length - 1
    const high = character === 'e' && place > 0
    const found = items.find(
      (item) => item.letter === character && (!low || item.low) && (!high || item.high),
    )
    return found?.starts?.length ? [found as Letter] : []
  })
}

/** From the letter's left edge to its right one. The tail of a "j" reaches below the letter before it. */
function extent({ letter, starts }: Letter, first: boolean) {
  const across = starts.flatMap(({ x, path }) => [x, ...path.map((point) => point.x)])
  const from = letter === 'j' && !first ? starts[0]!.x : Math.min(...across)
  return { from, to: Math.max(...across) }
}

const movePoint = ({ x, y }: Point, right: number): Point => ({ x: x + right, y })
const moveStroke = (stroke: Stroke, right: number): Stroke => ({
  ...movePoint(stroke, right),
  path: stroke.path.map((point) => movePoint(point, right)),
})
