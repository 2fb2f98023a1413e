import type { Pair } from 'vorla-web/colors'
import { generateIconWithColors } from 'vorla-web/graphics/icon'

const notYet: Pair = { fill: '#aaaaaa', stroke: '#333333' }

/** A trophy in the colours of who has won it, or grey. */
export const trophy = (winner: Pair | null): Promise<string> =>
  generateIconWithColors('icons/trophy-large.svg', winner ?? notYet)
