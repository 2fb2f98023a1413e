/** The same items by chance in another order. */
export function shuffled<Item>(items: readonly Item[], random = Math.random): Item[] {
  const left = [...items]
  return items.map(() => left.splice(Math.floor(random() * left.length), 1)[0]!)
}
