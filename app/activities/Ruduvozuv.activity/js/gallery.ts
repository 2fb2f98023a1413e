import { fields, isWhole } from 'vorla-web/kit/checks'
import { firstDrawings } from './firstdrawings'
import { pieces } from './grid'

/** Each colour has a letter; a drawing is the letters of its triangles in a row. */
export const colours = [
  { letter: 'r', name: 'Red', colour: '#ff0000' },
  { letter: 'y', name: 'Yellow', colour: '#ffff00' },
  { letter: 'o', name: 'Orange', colour: '#ff6600' },
  { letter: 'n', name: 'Brown', colour: '#764300' },
  { letter: 'g', name: 'Green', colour: '#32cd32' },
  { letter: 'b', name: 'Blue', colour: '#0000ff' },
  { letter: 'v', name: 'Violet', colour: '#8b008b' },
  { letter: 'k', name: 'Black', colour: '#000000' },
  { letter: 'w', name: 'White', colour: '#ffffff' },
] as const

export type Letter = (typeof colours)[number]['letter']

export interface Gallery {
  readonly drawings: readonly string[]
  /** Whether the child sees all drawings, or paints the selected one. */
  readonly mode: 'selector' | 'edit'
  readonly selected: number
}

export const white = 'w'.repeat(pieces.length)
export const newGallery: Gallery = { drawings: firstDrawings(white), mode: 'selector', selected: 0 }

export const current = ({ drawings, selected }: Gallery): string => drawings[selected]!

/** The gallery with another drawing in the place of the selected one; itself when nothing has changed. */
export const redraw = (gallery: Gallery, drawing: string): Gallery =>
  drawing === current(gallery)
    ? gallery
    : { ...gallery, drawings: gallery.drawings.with(gallery.selected, drawing) }

export function paint(drawing: string, touched: Iterable<number>, letter: Letter): string {
  const letters = [...drawing]
  for (const piece of touched) letters[piece] = letter
  return letters.join('')
}

/** What the journal keeps. */
export interface SavedGallery {
  gallery: string
  mode: string
  selected: number
}

export const toSaved = ({ drawings, mode, selected }: Gallery): SavedGallery => ({
  gallery: drawings.join('#'),
  mode,
  selected,
})

/** Throws when the drawings can't be read: then the journal's entry stays as it is. */
export function fromSaved(saved: unknown): Gallery {
  const { gallery, mode, selected } = fields(saved)
  const drawings = String(gallery).split('#')
  const { length } = newGallery.drawings
  if (drawings.length !== length || !drawings.every(isDrawing)) throw new Error('Not a gallery')
  return {
    drawings,
    mode: mode === 'edit' ? 'edit' : 'selector',
    selected: isWhole(selected, 0, length - 1) ? selected : 0,
  }
}

const isDrawing = (text: string) =>
  text.length === pieces.length &&
  [...text].every((letter) => colours.some((colour) => colour.letter === letter))
