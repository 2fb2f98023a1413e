/*
 * Gathers the tales in one list, each with its pictures, its cover and a line on its teller in
 * every language. The pictures are imported, not looked up by name, so a new tale needs an import
 * here as well as an entry in the list.
 */
import { pictures as hareAndTortoise } from './tales/hare-and-tortoise/pictures'
import { pictures as lionAndMouse } from './tales/lion-and-mouse/pictures'
import { pictures as musicians } from './tales/musicians/pictures'
import { pictures as pussInBoots } from './tales/puss-in-boots/pictures'
import { pictures as starMoney } from './tales/star-money/pictures'
import { pictures as twoMice } from './tales/two-mice/pictures'

/**
 * Kept as literals, so that Language is exactly these three. With a fourth, the list of tales
 * fails the type check until each teller has a text for it.
 */
export const languages = ['en', 'fr', 'es'] as const
export type Language = (typeof languages)[number]

/** Who told it first. */
const tellers = {
  aesop: {
    en: 'after a fable by Aesop',
    fr: 'd’après une fable d’Ésope',
    es: 'a partir de una fábula de Esopo',
  },
  grimm: {
    en: 'after a tale by the Brothers Grimm',
    fr: 'd’après un conte des frères Grimm',
    es: 'a partir de un cuento de los hermanos Grimm',
  },
  perrault: {
    en: 'after a tale by Charles Perrault',
    fr: 'd’après un conte de Charles Perrault',
    es: 'a partir de un cuento de Charles Perrault',
  },
}

export interface Tale {
  /** Its folder in `tales`, and its files on the shelf. */
  name: string
  /**
   * Shared, not copied: the three fables hold the same object.
   */
  teller: Record<Language, string>
  /** One for each page or chapter. */
  pictures: string[]
  /** Which of them is the cover. */
  cover: number
}

export const tales: Tale[] = [
  { name: 'hare-and-tortoise', teller: tellers.aesop, pictures: hareAndTortoise, cover: 1 },
  { name: 'musicians', teller: tellers.grimm, pictures: musicians, cover: 6 },
  { name: 'lion-and-mouse', teller: tellers.aesop, pictures: lionAndMouse, cover: 4 },
  { name: 'two-mice', teller: tellers.aesop, pictures: twoMice, cover: 1 },
  { name: 'star-money', teller: tellers.grimm, pictures: starMoney, cover: 6 },
  { name: 'puss-in-boots', teller: tellers.perrault, pictures: pussInBoots, cover: 1 },
]
