import { dataUrlOf } from 'vorla-web/kit/files'
import type { Point } from './balloon'
import type { Comic, Size } from './comic'
import { pictureOfBox } from './drawing'

const gap = 20

/** How many boxes stand side by side. */
const columns = { OneRow: (boxes: number) => boxes, OneColumn: () => 1, TwoColumns: () => 2 }
export type Layout = keyof typeof columns
export const layouts = Object.keys(columns) as Layout[]

/** The size of a sheet with all boxes, and where each one lies. */
export function sheetOf(layout: Layout, boxes: number, { width, height }: Size): Size & { places: Point[] } {
  const across = columns[layout](boxes)
  const rows = Math.ceil(boxes / across)
  return {
    width: gap + (width + gap) * across,
    height: gap + (height + gap) * rows,
    places: Array.from({ length: boxes }, (_, index) => ({
      x: gap + (width + gap) * (index % across),
      y: gap + (height + gap) * Math.floor(index / across),
    })),
  }
}

/** No browser draws a longer canvas than this, and phones none with more pixels. */
const longest = 16_384
const mostPixels = 2 ** 24

/** How much smaller a sheet has to be drawn, so that it isn't empty. */
export const scaleOf = ({ width, height }: Size): number =>
  Math.min(1, longest / width, longest / height, Math.sqrt(mostPixels / (width * height)))

/** The whole comic as one picture. */
export async function drawSheet({ boxes, surface }: Comic, layout: Layout): Promise<string> {
  const sheet = sheetOf(layout, boxes.length, surface)
  const scale = scaleOf(sheet)
  const canvas = document.createElement('canvas')
  canvas.width = Math.floor(sheet.width * scale)
  canvas.height = Math.floor(sheet.height * scale)
  const context = canvas.getContext('2d')!
  context.fillStyle = 'white'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.scale(scale, scale)
  for (const [index, box] of boxes.entries()) {
    const { x, y } = sheet.places[index]!
    context.drawImage(await pictureOfBox(box, surface, scale), x, y, surface.width, surface.height)
  }
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'))
  if (!file) throw new Error('The canvas is too large')
  return dataUrlOf(file)
}
