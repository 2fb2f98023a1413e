import { isColour } from 'vorla-web/kit/checks'

/** How a country is drawn, under the names that the journal has for it. */
export interface Look {
  stroke_color: string
  stroke_width: number
  fill_color: string
}

export const unpainted: Look = {
  stroke_color: 'rgba(200,200,200,1)',
  stroke_width: 1,
  fill_color: 'rgba(100,100,100,1)',
}
export const sea = 'rgb(0,120,255)'

const border = 'RGBA(200,200,200,1.0)'
export const painted = (colour: string): Look => ({
  stroke_color: border,
  stroke_width: 1.5,
  fill_color: colour,
})
export const foundInGame = (): Look => ({ stroke_color: border, stroke_width: 1, fill_color: brightColour() })

/** Any colour that isn't dark. */
export function brightColour(random = Math.random): string {
  const colour = [random(), random(), random()].map((part) => Math.floor(255 * part))
  const [red = 0, green = 0, blue = 0] = colour
  if (red + green + blue < 300) colour[[2, 0, 1][Math.floor(3 * random())]!] = 255
  return `RGBA(${colour.join()},255)`
}

/** A colour as it stands in a journal: also with a fourth part. */
export const isStoredColour = (value: unknown): value is string =>
  isColour(value) ||
  (typeof value === 'string' && /^rgba\(( *[\d.]{1,5} *,){3} *[\d.]{1,5} *\)$/i.test(value))
