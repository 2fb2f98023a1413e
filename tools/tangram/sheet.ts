import { writeFileSync } from 'node:fs'
import { Resvg } from '@resvg/resvg-js'
import { outlineOf } from './pieces'
import type { Tan } from './pieces'

const cell = 130

/** A picture with a line for each drawing, and on it the silhouettes that came of it. Returns where it is. */
export function writeSheet(file: string, lines: readonly { name: string; ways: readonly Tan[][] }[]): string {
  const width = cell * Math.max(...lines.map(({ ways }) => ways.length), 2)
  const height = cell * lines.length
  const drawn = lines.map(
    ({ name, ways }, line) =>
      `<text x="4" y="${line * cell + 14}" font-size="12">${name}</text>
       ${ways.map((tans, place) => silhouette(tans, (place + 0.5) * cell, (line + 0.5) * cell)).join('')}`,
  )
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="#fff"/>${drawn.join('')}</svg>`
  writeFileSync(file, new Resvg(picture).render().asPng())
  return file
}

/** With its middle somewhere. */
function silhouette(tans: readonly Tan[], x: number, y: number): string {
  const outlines = tans.map(outlineOf)
  const middle = [0, 1].map((axis) => {
    const values = outlines.flat().map((corner) => corner[axis]!)
    return (Math.min(...values) + Math.max(...values)) / 2
  })
  const polygons = outlines.map((outline) => `<polygon points="${outline.join(' ')}"/>`)
  // The line closes the hair between two pieces.
  return `<g stroke="#000" stroke-width="0.3"
    transform="translate(${x} ${y}) scale(1.9) translate(${-middle[0]!} ${-middle[1]!})">${polygons.join('')}</g>`
}
