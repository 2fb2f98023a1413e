import { upright, type Clothes } from '../books/figures'
import { places, type Place } from '../books/places'
import { draw, float, stand } from '../books/scene'

/*
 * Pictures of what a child can do, on cards of 100 × 75. Things are named by their middle, who stands there by
 * the feet.
 */
export { draw, float, stand }

/** A place, or a colour for things that lie on a table. */
export const card = (ground: Place | `#${string}`, ...things: string[]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 75">${
    ground.startsWith('#')
      ? `<path d="M0 0h100v75H0z" fill="${ground}"/><ellipse cx="50" cy="38" rx="47" ry="34" fill="#fff" opacity=".55"/>`
      : `<g transform="translate(0 -20)">${places[ground as Place]}</g>`
  }${things.join('')}</svg>`

const people = {
  lea: ['girl', { coat: '#f06fa0', skin: '#ffc83d', dress: true }],
  tom: ['boy', { coat: '#3d8bd4', skin: '#ffc83d', trousers: '#4b5f7a' }],
  noor: ['girl-medium-dark', { coat: '#ffc23d', skin: '#8b5c56', dress: true }],
  sam: ['boy-medium', { coat: '#44a35b', skin: '#c68d7b', trousers: '#7a5a3d' }],
  kim: ['child', { coat: '#8a63c9', skin: '#ffc83d', trousers: '#3f6e8c' }],
  teacher: ['woman', { coat: '#c8553d', skin: '#ffc83d', trousers: '#4b4453' }],
} as const satisfies Record<string, [string, Clothes]>

export type Who = keyof typeof people

interface Pose {
  arms?: Clothes['arms']
  size?: number
  turn?: number
  /** Without a shadow: in the air, or on something. */
  up?: boolean
}

/** A child, or her teacher. */
export function kid(who: Who, x: number, y: number, { arms, size = 44, turn = 0, up }: Pose = {}): string {
  const [head, clothes] = people[who]
  const shadow = `<ellipse cx="${x}" cy="${y}" rx="${size * 0.22}" ry="${size * 0.05}" fill="#000" opacity=".16"/>`
  return `${up ? '' : shadow}<g transform="rotate(${turn} ${x} ${y - size / 2})"><svg x="${x - size / 2}" y="${
    y - (size * 30) / 32
  }" width="${size}" height="${size}" viewBox="0 0 32 32" overflow="visible">${upright(head, {
    ...clothes,
    arms,
  })}</svg></g>`
}

/** What somebody says; `x` and `y` are its middle. */
export function says(x: number, y: number, width: number, height: number, content: string, way = 1): string {
  const tail = `M${x - way * width * 0.32} ${y + height * 0.3}l${-way * 5} ${height * 0.42}l${way * 13} ${-height * 0.28}z`
  return `<path d="${tail}" fill="#fff"/><rect x="${x - width / 2}" y="${y - height / 2}" width="${width}" height="${height}" rx="${height / 2.6}" fill="#fff"/>${content}`
}

export const word = (text: string, x: number, y: number, size: number, colour = '#3c4043'): string =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="Andika" font-weight="bold" font-size="${size}" fill="${colour}">${text}</text>`

export const disc = (x: number, y: number, radius: number, colour: string): string =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`

export const box = (x: number, y: number, width: number, height: number, colour: string, round = 2): string =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${colour}"/>`

/** A sheet of paper, with lines to write on if wanted. */
export const paper = (x: number, y: number, width: number, height: number, lines = 0): string =>
  `<g opacity=".14">${box(x + 1, y + 1.5, width, height, '#000', 1.5)}</g>${box(x, y, width, height, '#fff', 1.5)}` +
  Array.from({ length: lines }, (_, line) => {
    const at = y + ((line + 1) * height) / (lines + 1)
    return `<path d="M${x + 4} ${at}h${width - 8}" stroke="#c5cbd3" stroke-width=".8"/>`
  }).join('')

/** The same thing several times, in rows. */
export const many = (count: number, inRow: number, make: (column: number, row: number) => string): string =>
  Array.from({ length: count }, (_, index) => make(index % inRow, Math.floor(index / inRow))).join('')

/** Several pictures side by side, from left to right. */
export const panels = (...colours: string[]): string =>
  colours
    .map((colour, index) => {
      const width = 100 / colours.length
      return `<path d="M${index * width} 0h${width}v75h-${width}z" fill="${colour}"/>`
    })
    .join('')
