import { randomChain } from './cards'

/** A card on the board: its left top corner in hundredths of it, and what lies over what. */
export interface Laid {
  name: string
  x: number
  y: number
  z: number
}

/** Never the same twice in a row. */
export function nextChain(length: number, previous: readonly string[], draw = randomChain): string[] {
  for (;;) {
    const chain = draw(length)
    if (chain.join() !== previous.join()) return chain
  }
}

export const layOut = (names: readonly string[]): Laid[] =>
  names.map((name, place) => ({
    name,
    x: 5 - names.length + (place * 99) / names.length,
    y: 13,
    z: 0,
  }))

/** Two cards change places. */
export function swapped(cards: readonly Laid[], one: string, other: string): Laid[] {
  const placeOf = (name: string) => {
    const { x, y } = cards.find((card) => card.name === name)!
    return { x, y }
  }
  return cards.map((card) => {
    if (card.name === one) return { ...card, ...placeOf(other) }
    return card.name === other ? { ...card, ...placeOf(one) } : card
  })
}

/** What is put down last lies on top. */
export function moved(cards: readonly Laid[], name: string, to: { x: number; y: number }): Laid[] {
  const z = Math.max(...cards.map((card) => card.z)) + 1
  return cards.map((card) => (card.name === name ? { name, ...to, z } : card))
}

/** Only what lies further left or right counts. */
export const isInOrder = (cards: readonly Laid[], chain: readonly string[]): boolean =>
  cards
    .toSorted((one, other) => one.x - other.x)
    .map(({ name }) => name)
    .join() === chain.join()
