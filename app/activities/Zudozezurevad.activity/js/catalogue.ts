import data from './catalogue.json'
import type { StarPlace } from './heaven'

/** A name in each language that has one. */
interface Named {
  place: StarPlace
  names: { en: string; [language: string]: string }
}

interface Catalogue {
  /** All that eyes can see. Brightness as astronomers count it: more is fainter; the last number says how red. */
  stars: [right: number, up: number, faintness: number, redness: number][]
  /** The brightest first. */
  starNames: Named[]
  /** The best known first. */
  constellations: Named[]
  /** From star to star. */
  lines: StarPlace[][]
}

export const catalogue = data as unknown as Catalogue
