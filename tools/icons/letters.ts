import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import opentype, { type Font } from 'opentype.js'

const grid = 24
const room = 21
/** So that words of different length look alike beside each other. */
const largest = 13
let font: Font | null = null

/** A short text as a path of bold letters, in the middle of the grid. */
export function letters(text: string): string {
  font ??= load('@fontsource/arimo/files/arimo-latin-700-normal.woff')
  const { x1, y1, x2, y2 } = font.getPath(text, 0, 0, 1).getBoundingBox()
  const size = Math.min(largest, room / (x2 - x1))
  const [left, base] = [x1 + x2, y1 + y2].map((ends) => (grid - size * ends) / 2)
  return font.getPath(text, left!, base!, size).toPathData(2)
}

function load(name: string): Font {
  const file = readFileSync(createRequire(import.meta.url).resolve(name))
  return opentype.parse(file.buffer.slice(file.byteOffset, file.byteOffset + file.length))
}
