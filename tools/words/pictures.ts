import { Resvg } from '@resvg/resvg-js'
import { emoji } from '../icons/emoji'

const fonts = (...fontFiles: string[]) => ({ font: { fontFiles, loadSystemFonts: false } })

const png = (svg: string, width: number, ...fontFiles: string[]) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, ...fonts(...fontFiles) }).render().asPng()

export const drawing = (name: string) => png(emoji(name), 300)

/** Loaded by pages that want to know whether the pictures and recordings are there. */
export const dot = () => png('<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>', 1)

const print = '/usr/share/fonts/truetype/andika/Andika-Regular.ttf'

interface Hand {
  font: string
  family: string
  size: number
  /** Where all letters stand. Without it each is in the middle: the loops of the joined-up hand need the room. */
  line?: number
  capital?: boolean
}

/** The ways to write a letter, by the number in the names of their pictures. */
export const hands = (cursive: string): Hand[] => [
  { font: print, family: 'Andika', size: 150, line: 137 },
  { font: print, family: 'Andika', size: 160, line: 157, capital: true },
  { font: cursive, family: 'Cursive standard', size: 210 },
]

export function letterPicture(letter: string, { font, family, size, line, capital }: Hand): Buffer {
  const svg = (ground: string, place: string) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200">${ground}
      <text transform="${place}" text-anchor="middle" font-family="${family}" font-size="${size}"
        fill="#5d4023" stroke="#5d4023" stroke-width="${line ? 0 : 3}">${capital ? letter.toUpperCase() : letter}</text>
    </svg>`
  const box = new Resvg(svg('', ''), fonts(font)).getBBox()!
  const fit = Math.min(1, 176 / box.height)
  const middle = `translate(100 100) scale(${fit}) translate(${-box.x - box.width / 2} ${-box.y - box.height / 2})`
  const ground = '<rect width="200" height="200" rx="28" fill="#f7ecdf"/>'
  return png(svg(ground, line ? `translate(100 ${line})` : middle), 200, font)
}
