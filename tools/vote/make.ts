/**
 * Makes the pictures of Vote: six animals to choose from, and what each kind of poll looks like.
 *
 *     npx tsx tools/vote/make.ts
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { emoji } from '../icons/emoji'

const images = join(import.meta.dirname, '../../app/activities/Vote.activity/images')

/**
 * Places an emoji inside a larger picture. Its own outer svg tag is stripped so that the shapes
 * can sit in a group, and its drawing is taken as 32 units wide: a size of 38 scales by 1.1875.
 */
const small = (name: string, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size / 32})">${emoji(name).replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')}</g>`

/**
 * The keys become the file names, the values are the names by which emoji finds the drawings.
 */
const animals = {
  dog: 'dog-face',
  cat: 'cat-face',
  dolphin: 'dolphin',
  panda: 'panda',
  bear: 'bear',
  rabbit: 'rabbit-face',
}

/** One of the lines to choose from; the chosen one has a tick. */
const line = (y: number, colour: string, width: number, chosen = false) => `
  <circle cx="15" cy="${y}" r="6" fill="${chosen ? '#00A67D' : '#FFFFFF'}" stroke="#5F6368" stroke-width="1.6"/>
  ${chosen ? `<path d="M12 ${y}l2.3 2.6l4-4.8" fill="none" stroke="#FFFFFF" stroke-width="2" stroke-linecap="round"/>` : ''}
  <rect x="27" y="${y - 5}" width="${width}" height="10" rx="5" fill="${colour}"/>`

/**
 * The emoji of 20 sits in the middle of the square of 27, since (27 - 20) / 2 gives the offset of
 * 3.5.
 */
const tile = (name: string, x: number, y: number, chosen = false) => `
  <rect x="${x}" y="${y}" width="27" height="27" rx="5" fill="#FFFFFF" stroke="${chosen ? '#00A67D' : '#BDC1C6'}"
    stroke-width="${chosen ? 3 : 1.4}"/>${small(name, x + 3.5, y + 3.5, 20)}`

/** On a grid of 96 × 64. */
const kinds = {
  yesno: small('thumbs-up', 7, 8, 38) + small('thumbs-down', 51, 18, 38),
  rating: small('star', 2, 21, 30) + small('star', 31, 8, 34) + small('star', 64, 21, 30),
  mcq: line(13, '#FF8A9A', 44) + line(32, '#7FB5FF', 58, true) + line(51, '#FFD35C', 34),
  text:
    '<path fill="#C9E4FF" d="M14 6h68a9 9 0 0 1 9 9v26a9 9 0 0 1-9 9H42L26 61V50H14a9 9 0 0 1-9-9V15a9 9 0 0 1 9-9z"/>' +
    [
      [16, 18, 26, '#3F7CFF'],
      [48, 18, 32, '#FF8A1F'],
      [16, 34, 38, '#00A67D'],
      [60, 34, 18, '#E34D8C'],
    ]
      .map(
        ([x, y, width, colour]) =>
          `<rect x="${x}" y="${y}" width="${width}" height="7" rx="3.5" fill="${colour}"/>`,
      )
      .join(''),
  'image-mcq':
    tile('red-apple', 19, 3) +
    tile('banana', 50, 3, true) +
    tile('strawberry', 19, 34) +
    tile('pear', 50, 34),
}

/**
 * Only the width is fixed; the height follows from the proportions of the SVG.
 */
const save = (name: string, svg: string, width: number) =>
  writeFileSync(
    join(images, `${name}.png`),
    new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render().asPng(),
  )

mkdirSync(images, { recursive: true })
// Here the emoji stays a whole SVG with its own outer tag, so it can be rendered directly.
for (const [name, picture] of Object.entries(animals)) save(name, emoji(picture), 300)
for (const [name, picture] of Object.entries(kinds)) {
  // The parts in kinds are bare shapes and need this wrapper. At 384 wide, each unit of the grid
  // becomes four pixels, so the picture is 384 × 256.
  save(name, `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 64">${picture}</svg>`, 384)
}
