/*
 * Turns cards, sprites and emoji into finished pictures, either PNG buffers or SVG text. The table
 * at the end holds functions, so a picture is rendered only when a caller asks for its file. Until
 * then drawings are plain strings of SVG shapes: they are placed, joined and wrapped into one
 * document, which resvg turns into pixels where a PNG is wanted.
 */
import { existsSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { emoji } from '../icons/emoji'
import { cards } from './cards'
import { fly, pond, sprites } from './sprites'

/**
 * A name without a card is taken as an emoji's own name, as with herb. Drawn cards are told from
 * emoji names by their less-than sign. An emoji loses its outer svg element, so that its shapes
 * follow the coordinates of the drawing around them.
 */
const shapes = (name: string) => {
  const drawing = cards[name] ?? name
  return drawing.includes('<') ? drawing : emoji(drawing).replace(/^[^]*?<svg[^>]*>|<\/svg>\s*$/g, '')
}

/** A card's picture, or an emoji, with its middle there; `look` -1 turns it to the other side. */
const placed = (name: string, x: number, y: number, size: number, look = 1) =>
  `<g transform="translate(${x} ${y}) scale(${(size / 32) * look} ${size / 32}) translate(-16 -16)">${shapes(name)}</g>`

const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawing}</svg>\n`

const font = '/usr/share/fonts/truetype/andika/Andika-Bold.ttf'
/**
 * A missing font has to stop the work here, since resvg would leave the letters out without an
 * error. The scale multiplies pixels, not coordinates: a card of 32 × 32 at scale 8 becomes 256 ×
 * 256.
 */
function png(width: number, height: number, drawing: string, scale = 1): Buffer {
  if (!existsSync(font)) throw new Error(`${font} is missing`)
  return new Resvg(svg(width, height, drawing), {
    fitTo: { mode: 'zoom', value: scale },
    font: { fontFiles: [font], loadSystemFonts: false },
  })
    .render()
    .asPng()
}

/**
 * Stripes may run past the cloth, as the clip path cuts them to its rounded corners. The border
 * sits on half units, so its stroke of 1 covers 4 to 5 and stays within the cloth.
 */
const flag = (stripes: string) =>
  svg(
    55,
    55,
    `<clipPath id="cloth"><rect x="4" y="10" width="47" height="35" rx="5"/></clipPath>
    <g clip-path="url(#cloth)">${stripes}</g>
    <rect x="4.500" y="10.500" width="46" height="34" rx="4.500" fill="none" stroke="#000" stroke-opacity=".25"/>`,
  )

/**
 * The outline is painted before the fill, so only its outer half shows: 7 of the 14 units.
 */
const big = (letters: string, x: number) =>
  `<text x="${x}" y="104" font-family="Andika" font-size="104" fill="#fff" stroke="#1c6b3c" stroke-width="14"
    stroke-linejoin="round" paint-order="stroke">${letters}</text>`

/** Whoever is larger swims behind, with an open mouth. */
const chase = (width: number, middle: number, sizes: number[]) => {
  // Units of width for one unit of size, so that the animals together fill the picture: 300 / 6.2
  // is about 48.4, which gives the shark 145, the fish 97 and the shrimp 58.
  const room = width / sizes.reduce((sum, size) => sum + size, 0)
  let x = 0
  return sizes
    .map((size, place) => {
      // Now x is the right edge of this animal's share, hence the half subtracted below to find
      // its middle.
      x += size * room
      const name = ['shark', 'fish', 'shrimp'][place]!
      return placed(name, x - (size * room) / 2, middle, size * room * 0.94, -1)
    })
    .join('')
}

/** By the names of their files in `images/`. */
export const pictures: Record<string, () => Buffer | string> = {
  ...Object.fromEntries(
    Object.keys(cards).map((name) => [`cards/${name}.png`, () => png(32, 32, shapes(name), 8)]),
  ),
  ...Object.fromEntries(
    Object.entries(sprites).map(([name, [width, height, drawing]]) => [
      `${name}.png`,
      () => png(width, height, drawing, 2),
    ]),
  ),
  'play_background.png': () => png(984, 560, pond),
  'RovuRurer.png': () => png(610, 150, `${big('R', 20)}${placed('frog', 128, 78, 74)}${big('vuRurer', 170)}`),
  'grass.png': () => png(100, 100, placed('herb', 50, 50, 92), 3),
  'meat.png': () => png(100, 100, placed('cut-of-meat', 50, 50, 92), 3),
  'recycle.png': () => png(160, 100, placed('herb', 40, 50, 78) + placed('cut-of-meat', 115, 52, 78), 3),
  'one.svg': () =>
    svg(
      200,
      200,
      placed('cow', 100, 60, 110, -1) + placed('herb', 50, 150, 84) + placed('cut-of-meat', 150, 152, 84),
    ),
  'two.svg': () => svg(200, 200, chase(200, 100, [3, 2, 1.2])),
  'three.svg': () =>
    svg(
      200,
      200,
      `<g transform="translate(8 20) scale(1.150)">${sprites['frog1']![2]}</g>
      <g transform="translate(128 6) rotate(20 25 40) scale(1.05)">${fly(62)}</g>`,
    ),
  // Who eats whom, for children who build a chain.
  'eats.svg': () => svg(300, 130, chase(300, 65, [3, 2, 1.2])),
  'en.svg': () =>
    flag(`<path fill="#012169" d="M4 10h47v35H4z"/>
      <path stroke="#fff" stroke-width="7" d="M4 10l47 35M51 10L4 45"/><path stroke="#c8102e" stroke-width="2.500" d="M4 10l47 35M51 10L4 45"/>
      <path stroke="#fff" stroke-width="11" d="M27.500 10v35M4 27.500h47"/><path stroke="#c8102e" stroke-width="6.500" d="M27.500 10v35M4 27.500h47"/>`),
  'fr.svg': () =>
    flag(
      '<path fill="#000091" d="M4 10h16v35H4z"/><path fill="#fff" d="M19.700 10h15.700v35H19.700z"/><path fill="#e1000f" d="M35.300 10H51v35H35.300z"/>',
    ),
  'pt_BR.svg': () =>
    flag(`<path fill="#009739" d="M4 10h47v35H4z"/><path fill="#fedd00" d="M27.500 13.500L47 27.500l-19.500 14L8 27.500z"/>
      <circle cx="27.500" cy="27.500" r="8" fill="#012169"/><path fill="none" stroke="#fff" stroke-width="1.800" d="M19.800 25.500q8.500-1 14.600 5.500"/>`),
}
