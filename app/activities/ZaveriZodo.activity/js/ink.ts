import type { Pair } from 'vorla-web/colors'

/** From 0 for black to 255 for white. */
export function brightness(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => parseInt(colour.slice(at, at + 2), 16))
  return (299 * red + 587 * green + 114 * blue) / 1000
}

/** Whether large letters of one colour can be read on the other. */
const standsOut = (letters: string, ground: string): boolean =>
  Math.abs(brightness(letters) - brightness(ground)) >= 100

/** What is written on the page wears the child's second colour, if that can be read. */
export const inkOf = ({ fill }: Pair): string | undefined => (standsOut(fill, '#FFFFFF') ? fill : undefined)

/** A line of the standing wears both of its player's colours, or a frame of the first where they are too alike. */
export const lineOf = ({ stroke, fill }: Pair): Record<'borderColor' | 'background' | 'color', string> =>
  standsOut(fill, stroke)
    ? { borderColor: stroke, background: stroke, color: fill }
    : { borderColor: stroke, background: 'var(--paper)', color: 'var(--ink)' }
