import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname } from 'node:path'
import shared from './drawings.json' with { type: 'json' }
import { subpaths } from './path'

/**
 * What an icon shows, on a grid of 24 × 24: the name of a drawing, or layers from back to front.
 * A layer is a kind and a path (`"line M4 8h16"`), or the name of a drawing.
 */
export type Drawing = string | string[]

export const color = (which: 'stroke' | 'fill') => `var(--${which}-color,&${which}_color;)`

const kinds = {
  /** A shape with an outline. */
  area: (d: string) => `<path d="${d}"/>`,
  /** A line on top of a shape. */
  line: (d: string) => `<path d="${d}" fill="none"/>`,
  /** A thick line that has an outline itself, for arrows, crosses and ticks. */
  band: (d: string) =>
    `<path d="${d}" fill="none" stroke-width="5.6"/>` +
    `<path d="${d}" fill="none" stroke="${color('fill')}" stroke-width="2.4"/>`,
  /** A shape all in the colour of the outline. */
  solid: (d: string) => `<path d="${d}" fill="${color('stroke')}"/>`,
}

export const draw = (drawing: Drawing): string => [drawing].flat().map(drawLayer).join('\n    ')

function drawLayer(layer: string): string {
  const [, kind, rest] = /^(area|line|band|solid) (.+)$/.exec(layer) ?? []
  if (kind && rest!.startsWith('M')) return kinds[kind as keyof typeof kinds](rest!)
  const own = (shared as Record<string, Drawing>)[layer]
  return own ? draw(own) : fromTabler(rest ?? layer, kind as keyof typeof kinds | undefined)
}

/** Tabler's pictures are lines. Closed ones become areas; where none is closed, all become bands. */
function fromTabler(name: string, kind?: keyof typeof kinds): string {
  const folder = dirname(createRequire(import.meta.url).resolve('@tabler/icons/outline/star.svg'))
  if (!existsSync(`${folder}/${name}.svg`)) {
    const near = readdirSync(folder).filter((file) => file.includes(name))
    throw new Error(`There is no drawing "${name}". ${near.join(' ').replaceAll('.svg', '')}`)
  }
  const text = readFileSync(`${folder}/${name}.svg`, 'utf8')
  const paths = [...text.matchAll(/<path d="([^"]+)"/g)].flatMap(([, d]) => subpaths(d!))
  const open = paths.some(({ closed }) => closed) ? 'line' : 'band'
  return paths.map(({ d, closed }) => kinds[kind ?? (closed ? 'area' : open)](d)).join('\n    ')
}
