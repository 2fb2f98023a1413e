import { loadPicture } from 'vorla-web/kit/files'
import { isWord, type Item, type Library, type Point, type Stroke } from './library'
import { writeWord } from './word'

/** Across and down: what the activity's own pictures measure. */
const pictureSize = 210

/** The lines that letters stand on: ascenders, bodies, feet, tails. */
export const writingLines = [8, 85, 122, 202]

/** What a child follows with the pen. Pictures are squares. */
export interface Model {
  readonly pictures: readonly { readonly image: string; readonly left: number }[]
  readonly strokes: readonly Stroke[]
  readonly width: number
  readonly height: number
}

/** Null when its picture can't be shown. */
export async function modelOf(library: Library, item: Item): Promise<Model | null> {
  if (isWord(item)) {
    const { letters, strokes, width } = writeWord(library, item.text)
    return { pictures: letters, strokes, width, height: pictureSize }
  }
  const { image, starts = [] } = item
  const size = (await loadPicture(image))?.naturalWidth
  if (!size) return null
  return {
    pictures: [{ image, left: 0 }],
    strokes: starts,
    width: size,
    height: size,
  }
}

/** How much larger a picture is than the activity's own: marks and tolerances grow with it. */
export const scaleOf = ({ height }: Model): number => height / pictureSize

/** For the `d` of a path; a single point becomes a dot. */
export const drawnLine = (points: readonly Point[]): string =>
  `M${points.map(({ x, y }) => `${x},${y}`).join('L')}${points.length === 1 ? 'h0' : ''}`
