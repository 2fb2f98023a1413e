import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname } from 'node:path'
import shared from './drawings.json' with { type: 'json' }
import { letters } from './letters'
import { subpaths, type Subpath } from './path'

/**
 * What an icon shows, on a grid of 24 × 24: the name of a drawing, or layers from back to front.
 * A layer is a kind and a path (`"line M4 8h16"`), or the name of a drawing, which may stand smaller
 * at a place of its own (`"star @ 12 12 0.5"`: left, top, scale), or bold letters (`"letters sin"`).
 */
export type Drawing = string | string[]

export const color = (which: 'stroke' | 'fill') => `var(--${which}-color,&${which}_color;)`

export const lineWidth = 1.6
const bandWidth = 2.4

type Kind = (path: string, width: number) => string
const kinds: Record<string, Kind> = {
  /** A shape with an outline. */
  area: (d) => `<path d="${d}"/>`,
  /** A line on top of a shape. */
  line: (d) => `<path d="${d}" fill="none"/>`,
  /** A thick line that has an outline itself, for arrows, crosses and ticks. */
  band: (d, width) =>
    `<path d="${d}" fill="none" stroke-width="${short(bandWidth + 2 * width)}"/>` +
    `<path d="${d}" fill="none" stroke="${color('fill')}" stroke-width="${bandWidth}"/>`,
  /** A shape all in the colour of the outline. */
  solid: (d) => `<path d="${d}" fill="${color('stroke')}"/>`,
  /** The same without the width of a line, for letters. */
  ink: (d) => `<path d="${d}" fill="${color('stroke')}" stroke="none"/>`,
}

export function draw(drawing: Drawing, width = lineWidth): string {
  return [drawing]
    .flat()
    .map((layer) => drawLayer(layer, width))
    .join('\n    ')
}

function drawLayer(layer: string, width: number): string {
  const [, what, x, y, scale] = /^(.+) @ (\S+) (\S+) (\S+)$/.exec(layer) ?? []
  if (what) {
    const sameLine = width / Number(scale)
    return `<g transform="translate(${x} ${y}) scale(${scale})" stroke-width="${short(sameLine)}">${draw(what, sameLine)}</g>`
  }
  const [, kind, rest] = /^(area|line|band|solid|ink) (.+)$/.exec(layer) ?? []
  if (kind && rest!.startsWith('M')) return kinds[kind]!(rest!, width)
  const text = /^letters (.+)$/.exec(layer)?.[1]
  if (text) return kinds.ink!(letters(text), width)
  const own = (shared as Record<string, Drawing>)[layer]
  return own ? draw(own, width) : fromTabler(rest ?? layer, kind, width)
}

/** Tabler's pictures are lines. Closed ones become areas; where none is closed, all become bands. */
function fromTabler(name: string, kind: string | undefined, width: number): string {
  const folder = dirname(createRequire(import.meta.url).resolve('@tabler/icons/outline/star.svg'))
  if (!existsSync(`${folder}/${name}.svg`)) {
    const near = readdirSync(folder).filter((file) => file.includes(name))
    throw new Error(`There is no drawing "${name}". ${near.join(' ').replaceAll('.svg', '')}`)
  }
  const text = readFileSync(`${folder}/${name}.svg`, 'utf8')
  const paths = [...text.matchAll(/<path d="([^"]+)"/g)].flatMap(([, d]) => subpaths(d!))
  const isArea = ({ closed }: Subpath) => (kind ? kind === 'area' : closed)
  const areas = paths.filter(isArea).sort((one, other) => other.reach - one.reach)
  const lines = paths.filter((path) => !isArea(path))
  const lineKind = kind ?? (areas.length ? 'line' : 'band')
  return [
    ...areas.map(({ d }) => kinds.area!(d, width)),
    ...lines.map(({ d }) => kinds[lineKind]!(d, width)),
  ].join('\n    ')
}

const short = (value: number) => Math.round(value * 100) / 100
