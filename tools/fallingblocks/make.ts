/*
 * Renders two sets of PNG pictures for the same seven pieces: a sweet that fits one cell, and an
 * animal that covers the whole piece. Sweets are ready-made SVG, while an animal is computed from
 * a small text map of its cells: thick strokes between neighbouring cells make the body, then come
 * marks and an emoji face. Both go through one function that wraps the content and writes the
 * file, which needs the folders to exist already.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'

// The sweets and animals of Duvoriruv, as fine as its largest cells on a sharp screen.

const cell = 48
const images = join(import.meta.dirname, '../../app/activities/Duvoriruv.activity/images')
/**
 * The icon set is JSON, loaded through a require made for this module. The cast is not checked at
 * run time.
 */
const { icons } = createRequire(import.meta.url)('@iconify-json/fluent-emoji-flat/icons.json') as {
  icons: Record<string, { body: string }>
}

/**
 * Width and height are pixels as well as drawing units, since no other size is asked of the
 * renderer. Nothing is painted behind the content, so the corners stay transparent.
 */
function write(path: string, width: number, height: number, content: string) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`
  writeFileSync(join(images, path), new Resvg(svg).render().asPng())
}

/** Around a middle at 24, 24. */
const around = (count: number, content: (index: number) => string) =>
  Array.from(
    { length: count },
    (_, index) => `<g transform="rotate(${(index * 360) / count} 24 24)">${content(index)}</g>`,
  ).join('')
const shine =
  '<path d="M13 17q4-6 10-7" stroke="#fff" stroke-opacity=".75" stroke-width="3.5" fill="none" stroke-linecap="round"/>'

/** One for each piece, shown in its four cells; told apart by shape and colour. */
const sweets: Record<string, string> = {
  // Peppermint
  line: `<circle cx="24" cy="24" r="21" fill="#fff"/>
    ${around(6, () => '<path d="M24 24Q20 12 28 3.4A21 21 0 0 1 37 7.5Q28 14 24 24z" fill="#F0283C"/>')}
    <circle cx="24" cy="24" r="20" fill="none" stroke="#C4142A" stroke-width="3"/>`,
  // Chocolate
  square: `<rect x="3" y="3" width="42" height="42" rx="7" fill="#7A4423"/>
    ${[7, 25].flatMap((x) => [7, 25].map((y) => `<rect x="${x}" y="${y}" width="16" height="16" rx="3" fill="#A9683A"/><path d="M${x + 3} ${y + 4}h9" stroke="#D49A66" stroke-width="3" stroke-linecap="round"/>`)).join('')}`,
  // Doughnut
  arrow: `<circle cx="24" cy="24" r="14" fill="none" stroke="#D99248" stroke-width="15"/>
    <circle cx="24" cy="24" r="13.5" fill="none" stroke="#FF7CC0" stroke-width="10.5"/>
    ${around(7, (index) => `<path d="M22 9.5l4 2" stroke="${['#fff', '#FFE04A', '#5ED2FF'][index % 3]}" stroke-width="3" stroke-linecap="round"/>`)}`,
  // Wrapped sweets
  leftHook: `<path d="M14 24L3 12v24zM34 24L45 12v24z" fill="#8FE3FF" stroke="#1583C4" stroke-width="2.5" stroke-linejoin="round"/>
    <circle cx="24" cy="24" r="14.5" fill="#2FB4F2" stroke="#1583C4" stroke-width="2.5"/>
    <path d="M17 34Q18 22 27 11M26 37Q27 26 35 17" stroke="#C9F2FF" stroke-width="4" fill="none"/>`,
  // Slice of orange jelly
  rightHook: `<path d="M24 3.5L44.5 41Q24 49 3.5 41z" fill="#FFB02E" stroke="#E56A00" stroke-width="3" stroke-linejoin="round"/>
    <path d="M24 13L15 36M24 13L33 36M24 13v25" stroke="#FFE2A0" stroke-width="3" stroke-linecap="round"/>`,
  // Heart
  leftZag: `<path d="M24 44L6.500 25.500A11 11 0 0 1 24 11.500A11 11 0 0 1 41.500 25.500z" fill="#9B5CF6" stroke="#6A2BC4" stroke-width="3" stroke-linejoin="round"/>
    <path d="M12 20q1-5 6-5" stroke="#E4D0FF" stroke-width="4" fill="none" stroke-linecap="round"/>`,
  // Gumdrop
  rightZag: `<path d="M4 42Q4 5 24 5T44 42Q24 47 4 42z" fill="#4CD137" stroke="#1E8A1C" stroke-width="3" stroke-linejoin="round"/>
    ${shine}<path d="M13 33h.1M23 27h.1M33 34h.1M31 20h.1M22 38h.1" stroke="#D9FFC9" stroke-width="4" stroke-linecap="round"/>`,
}

/**
 * What is needed to draw one animal over a whole piece.
 */
interface Animal {
  /** "O" is the head, "#" the rest; without a head the face fills them all. */
  cells: string[]
  /**
   * Name of an icon in the loaded set; an unknown one makes the drawing throw.
   */
  face: string
  fur: string
  /**
   * Colour of the outline, which is a wider stroke under the fur.
   */
  edge: string
  /** In the fur: spots, or stripes. */
  mark?: string
  /**
   * Has an effect only together with a mark, which gives the colour.
   */
  stripes?: boolean
}

/** One for each piece, stretched over its four cells. */
const animals: Record<string, Animal> = {
  line: {
    cells: ['O', '#', '#', '#'],
    face: 'tiger-face',
    fur: '#FFB02E',
    edge: '#B35A00',
    mark: '#5B3A1E',
    stripes: true,
  },
  square: { cells: ['##', '##'], face: 'pig-face', fur: '#FF9FC0', edge: '#C8507F' },
  arrow: { cells: [' O ', '###'], face: 'frog', fur: '#5FCB3C', edge: '#2B7D1C', mark: '#3C9E25' },
  leftHook: { cells: [' O', ' #', '##'], face: 'panda', fur: '#F4F4F4', edge: '#5A5A66', mark: '#3C3C46' },
  rightHook: { cells: ['O ', '# ', '##'], face: 'fox', fur: '#FF7A3D', edge: '#A83A0C', mark: '#FFE3CF' },
  leftZag: {
    cells: [' O', '##', '# '],
    face: 'mouse-face',
    fur: '#A9B4CC',
    edge: '#5A6684',
    mark: '#D5DCEB',
  },
  rightZag: {
    cells: ['O ', '##', ' #'],
    face: 'monkey-face',
    fur: '#A56B4A',
    edge: '#5E3620',
    mark: '#E8B98F',
  },
}

/**
 * Paints from back to front: outline, fur, marks, face. The order matters, as each layer covers
 * part of the one before.
 */
function writeAnimal(path: string, { cells, face, fur, edge, mark, stripes }: Animal) {
  // The first row sets the width, so the rows must be equally long, padded with spaces.
  // "rightHook" has three rows of two and becomes 96 × 144.
  const width = cells[0]!.length * cell
  const height = cells.length * cell
  // Middles of the cells whose character occurs in kind; spaces never match. Column 1 in row 2
  // gives x = 72, y = 120.
  const placesOf = (kind: string) =>
    cells.flatMap((row, y) =>
      [...row].flatMap((each, x) =>
        kind.includes(each) ? [{ x: (x + 0.5) * cell, y: (y + 0.5) * cell }] : [],
      ),
    )
  const all = placesOf('O#')
  // Joins each cell to those at most one cell away. Side neighbours are exactly 48 apart, while
  // diagonal ones are about 68 and stay unjoined, so the body follows the shape of the piece.
  // Pairs occur in both directions, and a cell also pairs with itself; neither changes the
  // outline, as the strokes are opaque.
  const bones = all.flatMap((from) =>
    all
      .filter((to) => Math.hypot(to.x - from.x, to.y - from.y) <= cell)
      .map((to) => `M${from.x} ${from.y}L${to.x} ${to.y}`),
  )
  // The same path is used twice: 46 thick for the edge and 40 for the fur, which leaves a rim of 3
  // on each side and a gap of 1 to the border of the cell.
  const body = (color: string, thickness: number) =>
    `<path d="${bones.join('')}" stroke="${color}" stroke-width="${thickness}" stroke-linecap="round"/>`
  // Only cells without the head get marks. Stripes come in from both sides and leave the middle 10
  // units free. Without a mark colour these strings are still built, but not used below.
  const marks = placesOf('#').map(({ x, y }) =>
    stripes
      ? `<path d="M${x - 18} ${y - 12}h13M${x + 18} ${y - 12}h-13M${x - 18} ${y + 8}h13M${x + 18} ${y + 8}h-13" stroke="${mark}" stroke-width="5" stroke-linecap="round"/>`
      : `<circle cx="${x}" cy="${y}" r="9" fill="${mark}"/>`,
  )
  const [head] = placesOf('O')
  // Without an "O" the face sits in the middle of the whole piece. For "square" that is 48, 48,
  // and a size of 88 leaves 4 units on each side of the 96.
  const { x, y } = head ?? { x: width / 2, y: height / 2 }
  const size = head ? 44 : 88
  // An icon's body has no svg element around it. This nested one places it and scales its grid of
  // 32 to the wanted size, 1.375 times for a head of 44.
  const portrait = `<svg x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}" viewBox="0 0 32 32">${icons[face]!.body}</svg>`
  write(
    path,
    width,
    height,
    body(edge, cell - 2) + body(fur, cell - 8) + (mark ? marks.join('') : '') + portrait,
  )
}

// Must come before the loops below, because writing a file does not create its folder.
for (const folder of ['sweets', 'animals']) mkdirSync(join(images, folder), { recursive: true })
for (const [piece, sweet] of Object.entries(sweets)) write(`sweets/${piece}.png`, cell, cell, sweet)
// Both sets use the same piece names, so each piece has a file of the same name in either folder.
for (const [piece, animal] of Object.entries(animals)) writeAnimal(`animals/${piece}.png`, animal)
