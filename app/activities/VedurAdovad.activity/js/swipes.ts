export type Way = 'next' | 'previous'

/** In pixels: a finger that moves less only touches. */
const far = 40

/** Listeners for a page and for what lies beside it. Two fingers turn nothing: they look at a picture from nearer. */
export function followSwipes(onTurn: (way: Way) => void) {
  let from: { x: number; y: number } | null = null
  return {
    touchstart({ touches: [finger, second] }: TouchEvent) {
      from = second ? null : { x: finger!.screenX, y: finger!.screenY }
    },
    touchend({ changedTouches: [finger] }: TouchEvent) {
      if (!from) return
      const way = finger!.screenX - from.x
      const isSideways = Math.abs(way) > Math.max(far, Math.abs(finger!.screenY - from.y))
      if (isSideways) onTurn(way < 0 ? 'next' : 'previous')
    },
  }
}
