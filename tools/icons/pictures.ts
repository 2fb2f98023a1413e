/*
 * Draws the application's icon in two sizes and an animated spinner, and writes them to the images
 * folder as soon as it is run. Both are built from the same circle of coloured dots, set out as
 * SVG and rendered to PNG. The spinner's frames go through a temporary folder, from which
 * `convert` joins them into one GIF.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import type { Pair } from '../../app/lib/vorla-web/colors'
import { color, draw, lineWidth, type Drawing } from './drawing'

// The application's own pictures. Needs ImageMagick's `convert` for the animated one.

const images = join(import.meta.dirname, '../../app/images')
const ring = [
  '#FF2B34',
  '#FF8A1F',
  '#FFD21A',
  '#62D82B',
  '#21DB97',
  '#35C8F0',
  '#3F7CFF',
  '#9A5CFF',
  '#FF6BC4',
]

const picture = (size: number, content: string) =>
  new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">${content}</svg>`, {
    fitTo: { mode: 'width', value: size },
  })
    .render()
    .asPng()

/**
 * `draw` leaves colours that refer to entities, which the bare SVG in `picture` doesn't declare.
 * So they are replaced by plain values before rendering.
 */
const painted = (drawing: Drawing, { stroke, fill }: Pair) =>
  `<g fill="${fill}" stroke="${stroke}" stroke-width="${lineWidth}" stroke-linecap="round" stroke-linejoin="round">${draw(
    drawing,
  )
    .replaceAll(color('stroke'), stroke)
    .replaceAll(color('fill'), fill)}</g>`

/** The colours in a circle, from the top; each dot as large as `size` says. */
const dots = (radius: number, size: (index: number) => number) =>
  ring
    .map((fill, index) => {
      const angle = (2 * Math.PI * index) / ring.length
      // Sine for x and minus cosine for y start at the top and go clockwise: with radius 41, index
      // 0 lies at 50,9.
      const [x, y] = [50 + radius * Math.sin(angle), 50 - radius * Math.cos(angle)]
      return `<circle cx="${x.toFixed(2)}" cy="${y.toFixed(2)}" r="${size(index).toFixed(2)}" fill="${fill}"/>`
    })
    .join('')

/** A child in the middle of all that she can do. */
const application = `<rect x="2" y="2" width="96" height="96" rx="24" fill="#FFFFFF" stroke="#DDE1E6" stroke-width="1"/>
  ${dots(41, () => 4.8)}
  <g transform="translate(16.4 16.6) scale(2.8)">${painted('person', { stroke: '#005FE4', fill: '#FF2B34' })}</g>`

mkdirSync(images, { recursive: true })
writeFileSync(join(images, 'icon-1024.png'), picture(1024, application))
writeFileSync(join(images, 'icon-192.png'), picture(192, application))

const steps = 18
const frames = mkdtempSync(join(tmpdir(), 'spinner-'))
for (let step = 0; step < steps; step++) {
  // The cube keeps the sign of the cosine but narrows the swelling, with radii from 2.5 to 10.5.
  // The largest dot moves on by one every two steps, so 18 steps bring it once round the nine dots
  // and the last frame leads into the first.
  const swell = (index: number) => 6.5 + 4 * Math.cos(2 * Math.PI * (step / steps - index / ring.length)) ** 3
  // Counting from 10 gives every name two digits, so sorting by name keeps the frames in order.
  writeFileSync(join(frames, `${step + 10}.png`), picture(96, dots(36, swell)))
}
/**
 * No shell is involved, so `convert` expands the `*` itself. Each frame is cleared before the
 * next, or larger dots would stay visible behind smaller ones. A pixel of a GIF is either
 * transparent or not, hence the threshold on alpha alone.
 */
const gif = [
  '-delay',
  '6',
  '-dispose',
  'background',
  join(frames, '*.png'),
  '-channel',
  'A',
  '-threshold',
  '50%',
]
execFileSync('convert', [...gif, '+channel', '-loop', '0', join(images, 'spinner-light.gif')])
rmSync(frames, { recursive: true })
