import type { Pair } from 'vorla-web/colors'

/** The pairs that a child reaches in one step from hers: one colour stays, the other moves on. */
export interface Neighbors {
  previousStroke: number
  nextStroke: number
  previousFill: number
  nextFill: number
}

/** Places in the colour table; all are −1 for a pair that isn't in it. */
export function neighborColors(colors: readonly Pair[], index: number): Neighbors {
  const same = (part: keyof Pair, step: 1 | -1) => {
    const own = colors[index]
    if (!own) return -1
    let place = index
    do place = (place + step + colors.length) % colors.length
    while (colors[place]![part] !== own[part])
    return place
  }
  return {
    previousStroke: same('stroke', -1),
    nextStroke: same('stroke', 1),
    previousFill: same('fill', -1),
    nextFill: same('fill', 1),
  }
}
