import { figures, part } from './figures'
import { places, type Place } from './places'

interface Pose {
  /** Most emojis look to the left. */
  flip?: boolean
  /** In degrees. */
  turn?: number
}

/** Something that stands with its feet at this place, in a picture of 100 × 100. */
export const stand = (name: string, x: number, y: number, size: number, pose: Pose = {}): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${round(size * 0.38)}" ry="${round(size * 0.06)}" fill="#000" opacity=".16"/>` +
  float(name, x, y - size * (30 / 32 - 0.5), size, pose)

/** The same without a shadow, by its middle. */
export function float(name: string, x: number, y: number, size: number, { flip, turn }: Pose = {}): string {
  const drawing = figures[name]
  const place = `x="${round(x - size / 2)}" y="${round(y - size / 2)}" width="${size}" height="${size}"`
  const body = drawing
    ? `<svg ${place} viewBox="0 0 32 32" overflow="visible">${drawing}</svg>`
    : part(name, round(x - size / 2), round(y - size / 2), size)
  const turned = turn ? `<g transform="rotate(${turn} ${x} ${round(y)})">${body}</g>` : body
  return flip ? `<g transform="matrix(-1 0 0 1 ${2 * x} 0)">${turned}</g>` : turned
}

/** Any drawing of our own, in a picture of 100 × 100. */
export const draw = (path: string, stroke: string, width: number, fill = 'none'): string =>
  `<path d="${path}" fill="${fill}" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/** What somebody says or thinks of; its tail is at the bottom left, or right. */
export function bubble(x: number, y: number, width: number, height: number, tail: 'left' | 'right' = 'left') {
  const way = tail === 'left' ? 1 : -1
  const from = `M${x - way * width * 0.3} ${y + height * 0.3}`
  return (
    `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${height / 2}" fill="#fff"/>` +
    draw(`${from}l${-4 * way} ${height * 0.4}l${14 * way} ${-height * 0.28}z`, '#fff', 0, '#fff')
  )
}

export const scene = (place: Place, ...things: string[]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="600" height="600">${places[place]}${things.join('')}</svg>`.replace(
    />\s+</g,
    '><',
  )

const round = (value: number) => Math.round(value * 100) / 100
