/** Swings open and shut while a voice is heard. */
export interface Mouth {
  /** How far the lips bend away from a straight line, in pixels; below 0 they have changed sides. */
  opening: number
  opens: boolean
}

const widest = 40

/** One step, a hundredth of a second long: a quick voice has quick lips. */
export function moveMouth({ opening, opens }: Mouth, rate: number): Mouth {
  const step = Math.min(Math.max(rate / 70 + 1, 1), 4)
  const moved = opening + (opens ? step : -step)
  return { opening: moved, opens: opens ? moved <= widest : moved < -widest }
}
