import { colors as table } from 'vorla-web/colors'
import { oneOf, type Chance } from 'vorla-web/kit/chance'
import type { Design } from './design'

export interface Light {
  /** The name of its picture. */
  readonly picture: string
  /** Which colour of the design it wears. */
  readonly step: number
}

/** Stands for any picture in a pattern, as −1 does for any colour. */
export const anyPicture = 'random'
export const anyColour = -1

/** Pairs that belong to nobody, behind those of the colour table. */
export const quietColours = [256, 512]

/** The lights of a page, in reading order. Pictures that aren't there on this computer are left out. */
export function newLights(
  { pattern, colors }: Pick<Design, 'pattern' | 'colors'>,
  pictures: readonly string[],
  count: number,
  chance: Chance = Math.random,
): Light[] {
  const known = pattern.filter((name) => name === anyPicture || pictures.includes(name))
  const shown = known.length > 0 ? known : pictures
  return Array.from({ length: count }, (_, place) => {
    const picture = shown[place % shown.length]!
    return {
      picture: picture === anyPicture ? oneOf(pictures, chance) : picture,
      step: place % stepsOf(colors).length,
    }
  })
}

export const nextStep = ({ picture, step }: Light, colors: readonly number[]): Light => ({
  picture,
  step: (step + 1) % stepsOf(colors).length,
})

/** The pair that a light wears, as its place in the colour table or one of the quiet ones. */
export function colourOf({ step }: Light, colors: readonly number[], chance: Chance = Math.random): number {
  const colour = stepsOf(colors)[step]!
  return colour === anyColour ? Math.floor(chance() * table.length) : inTable(colour)
}

/** Every number is a colour: the table begins again behind its end. */
export const inTable = (colour: number): number =>
  quietColours.includes(colour) ? colour : colour % table.length

const rainbow = [...table.keys()]
const stepsOf = (colors: readonly number[]) => (colors.length > 0 ? colors : rainbow)
