import { shuffled } from 'vorla-web/kit/chance'
import { cards } from './cards'

/** Cards that come one after the other, each somewhere over the others. */
export interface Parade {
  readonly stack: readonly string[]
  readonly shown: readonly { cardname: string; x: number; y: number }[]
}

const length = 12

export const newParade = (): Parade => ({ stack: shuffled(cards).slice(0, length), shown: [] })

/** With the next card, in parts of the window; after the last one, everything begins anew. */
export function nextCard({ stack, shown }: Parade, random = Math.random): Parade {
  const cardname = stack[shown.length]
  if (!cardname) return newParade()
  return { stack, shown: [...shown, { cardname, x: random() * 0.7, y: random() * 0.7 }] }
}
