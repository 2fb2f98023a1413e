import type { Pair } from '../../app/lib/vorla-web/colors'
import { color, draw, lineWidth, type Drawing } from './drawing'
import { pairs, type PairName } from './pairs'

export type Icon = Drawing | ({ draw: Drawing; pair?: PairName } & Partial<Pair>)

/** Readable on white and on the dark toolbar, for pictures that nobody has coloured yet. */
const neutral: Pair = { stroke: '#7C838A', fill: '#FFFFFF' }

/** One file for all uses: a picture, a background, a text to recolour, a symbol in the colours of the page. */
export function icon(what: Icon): string {
  const own = typeof what === 'object' && 'draw' in what ? what : { draw: what }
  if (own.pair && !pairs[own.pair]) {
    throw new Error(`There is no pair "${own.pair}", only ${Object.keys(pairs).join(', ')}`)
  }
  const { stroke, fill, draw: drawing } = { ...neutral, ...(own.pair && pairs[own.pair]), ...own }
  return `<!DOCTYPE svg [
  <!ENTITY stroke_color "${stroke}">
  <!ENTITY fill_color "${fill}">
]>
<svg xmlns="http://www.w3.org/2000/svg" id="icon" width="55" height="55" viewBox="0 0 55 55">
  <g transform="scale(2.2917)" fill="${color('fill')}" stroke="${color('stroke')}" stroke-width="${lineWidth}" stroke-linecap="round" stroke-linejoin="round">
    ${draw(drawing)}
  </g>
</svg>
`
}
