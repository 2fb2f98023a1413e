const end = [190, 255, 230] as const

/** The colours of n slices: from the colour itself most of the way to a light green. */
export function gradient(colour: string, n: number): string[] {
  const start = components(colour)
  return Array.from({ length: n }, (_, slice) => {
    const way = n === 1 ? 0 : (slice / (n - 1)) * 0.6
    const mixed = start.map((part, index) => Math.round(part + (end[index]! - part) * way))
    return `rgb(${mixed.join(',')})`
  })
}

/** Red, green and blue of #rgb, #rrggbb or rgb(r, g, b). */
function components(colour: string): number[] {
  if (!colour.startsWith('#')) return colour.match(/\d+/g)!.slice(0, 3).map(Number)
  const digits = colour.slice(1)
  const parts = digits.match(digits.length === 3 ? /./g : /../g)!
  return parts.map((part) => parseInt(part.padStart(2, part), 16))
}
