export type Place = readonly [east: number, north: number]

/** Which way an arrow key leads, on the map. */
export const ways: Readonly<Record<string, Place>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, 1],
  ArrowDown: [0, -1],
}

/** The nearest country on that way; what lies aside counts as further off. */
export function neighbour(from: Place, [east, north]: Place, countries: Map<string, Place>): string | null {
  let best: [name: string | null, distance: number] = [null, Infinity]
  for (const [name, [x, y]] of countries) {
    const [dx, dy] = [x - from[0], y - from[1]]
    const ahead = dx * east + dy * north
    const aside = Math.abs(dx * north - dy * east)
    const distance = ahead + 2 * aside
    if (ahead > 0 && ahead >= aside && distance < best[1]) best = [name, distance]
  }
  return best[0]
}
