/** From 0 to just below 1. What goes by chance takes it as an argument, so that a test can decide. */
export type Chance = () => number

/** Any of a list that has some. */
export const oneOf = <Item>(items: readonly Item[], chance: Chance = Math.random): Item =>
  items[Math.floor(chance() * items.length)]!

export function shuffled<Item>(items: readonly Item[], chance: Chance = Math.random): Item[] {
  const left = [...items]
  return items.map(() => left.splice(Math.floor(chance() * left.length), 1)[0]!)
}
