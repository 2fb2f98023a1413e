import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { mercator, type Country } from './regions'

const flagFolder = join(import.meta.dirname, '../../node_modules/flag-icons/flags/4x3')
const readFlag = (code: string) => readFileSync(join(flagFolder, `${code}.svg`), 'utf8')

/** A flag as a drawing; one with a whole coat of arms as a small photograph of it, which is a tenth as large. */
export function flag(code: string): string {
  const drawing = readFlag(code)
  if (drawing.length < 4000) return drawing
  const photograph = new Resvg(drawing, { fitTo: { mode: 'width', value: 96 } }).render().asPng()
  const address = `data:image/png;base64,${photograph.toString('base64')}`
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><image width="640" height="480" href="${address}"/></svg>\n`
  return picture.length < drawing.length ? picture : drawing
}

const largest = 260
const edge = 5

/** The outline of a country, filled with its flag; without one it is white. */
export function countryPicture({ geometry, properties }: Country, code: string): Buffer {
  const lands = geometry.coordinates.map((land) =>
    land.map((ring) => ring.map(([x, y]) => [x!, -mercator(y!)])),
  )
  const [west, south, east, north] = properties.mainland!
  const [left, top] = [west, -mercator(north)]
  const [across, down] = [east - west, -mercator(south) - top]
  const scale = largest / Math.max(across, down)
  const [width, height] = [across * scale + 2 * edge, down * scale + 2 * edge]
  const at = ([x, y]: number[]) =>
    `${((x! - left) * scale + edge).toFixed(1)} ${((y! - top) * scale + edge).toFixed(1)}`
  const outline = lands.flatMap((land) => land.map((ring) => `M${ring.map(at).join('L')}Z`)).join('')
  // Of a wide flag in a flat country only the middle would be seen.
  const fit = width > 2 * height ? 'none' : 'xMidYMid slice'
  const cloth = code
    ? readFlag(code).replace(
        '<svg ',
        `<svg width="${width}" height="${height}" preserveAspectRatio="${fit}" `,
      )
    : `<rect width="${width}" height="${height}" fill="#fff"/>`
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="${width}" height="${height}">
    <clipPath id="country-outline"><path d="${outline}" clip-rule="evenodd"/></clipPath>
    <g clip-path="url(#country-outline)">${cloth}</g>
    <path d="${outline}" fill="none" stroke="#fff" stroke-width="2"/>
  </svg>`
  return new Resvg(drawing).render().asPng()
}
