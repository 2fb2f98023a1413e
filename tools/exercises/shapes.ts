import { emoji } from '../icons/emoji'
import { letters } from '../icons/letters'

/** On a grid of 32 × 32, as the emojis. */
export const svg = (content: string, ground = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 32 32">${ground}${content}</svg>\n`

export const block = (x: number, y: number, width: number, height: number, fill: string, round = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}" fill="${fill}"/>`

export const disc = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`

export const line = (d: string, stroke: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

/** Bold, around a middle; as high as a capital letter of that size. */
export function text(content: string, x: number, y: number, size: number, fill: string): string {
  const scale = size / 9.3 // so high are capitals on the grid of 24 on which they come
  return `<path transform="translate(${x} ${y}) scale(${scale}) translate(-12 -12)" d="${letters(content)}" fill="${fill}"/>`
}

export const picture = (name: string, x = 0, y = 0, size = 32) =>
  `<g transform="translate(${x} ${y}) scale(${size / 32})">${emoji(name).replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, '')}</g>`
