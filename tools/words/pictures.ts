import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { emoji } from '../icons/emoji'

const fonts = (...fontFiles: string[]) => ({ font: { fontFiles, loadSystemFonts: false } })

const png = (svg: string, width: number, ...fontFiles: string[]) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, ...fonts(...fontFiles) }).render().asPng()

/** A drawing of ours where no emoji shows the thing alone and as children know it. */
export function svgOf(name: string): string {
  const own = join(import.meta.dirname, `drawings/${name}.svg`)
  return existsSync(own) ? readFileSync(own, 'utf8') : emoji(name)
}

export const drawing = (name: string): Buffer => png(svgOf(name), 300)

/** Loaded by pages that want to know whether the pictures and recordings are there. */
export const dot = () => png('<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>', 1)

const print = '/usr/share/fonts/truetype/andika/Andika-Regular.ttf'

export interface Hand {
  font: string
  family: string
  size: number
  /** Where all letters stand. */
  line: number
  /** How far apart the lines of the school paper are. */
  ruled?: number
  capital?: boolean
}

/** The ways to write a letter, by the number in the names of their pictures. */
export const hands = (cursive: string): Hand[] => [
  { font: print, family: 'Andika', size: 150, line: 137 },
  { font: print, family: 'Andika', size: 160, line: 157, capital: true },
  { font: cursive, family: 'Cursive standard', size: 148, line: 119, ruled: 36.5 },
]

export function letterPicture(letter: string, { font, family, size, line, ruled, capital }: Hand): Buffer {
  return png(
    `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200">
      <clipPath id="card"><rect width="200" height="200" rx="28"/></clipPath>
      <g clip-path="url(#card)"><path d="M0 0h200v200H0z" fill="#f7ecdf"/>${ruled ? paper(line, ruled) : ''}</g>
      <text x="100" y="${line}" text-anchor="middle" font-family="${family}" font-size="${size}"
        fill="#5d4023" stroke="#5d4023" stroke-width="${ruled ? 3 : 0}">${capital ? letter.toUpperCase() : letter}</text>
    </svg>`,
    200,
    font,
  )
}

/** Joined-up letters reach three lines up and two down: without lines, a small "a" would be lost in the middle. */
const paper = (line: number, apart: number) =>
  [-2, -1, 0, 1, 2, 3]
    .map((place) => {
      const y = line - place * apart
      return `<path d="M0 ${y}h200" stroke="${place ? '#e6d2bb' : '#c9a27c'}" stroke-width="${place ? 2 : 3}"/>`
    })
    .join('')
