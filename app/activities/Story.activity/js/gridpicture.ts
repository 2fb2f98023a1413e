import { loadPicture } from 'vorla-web/kit/files'
import type { Picture } from './story'

/** Tenths of the picture's width, so that three, six and nine pictures make it 4, 7 and 10 high. */
const [edge, cell, space] = [0.5, 3, 0.2]
const tenth = 60

/** All pictures of a story in one, in rows of three, for documents. */
export async function gridPicture(pictures: readonly Picture[]): Promise<string> {
  const canvas = document.createElement('canvas')
  canvas.width = 10 * tenth
  canvas.height = heightOf(pictures.length) * canvas.width
  const context = canvas.getContext('2d')!
  context.scale(tenth, tenth)
  await Promise.all(
    pictures.map(async ({ url }, index) => {
      const picture = await loadPicture(url)
      if (!picture) return
      const [column, row] = [index % 3, Math.floor(index / 3)]
      const size = cell - 2 * space
      context.drawImage(picture, edge + column * cell + space, edge + row * cell + space, size, size)
    }),
  )
  return canvas.toDataURL('image/png')
}

/** How high it is in parts of its width. */
export const heightOf = (count: number): number => (2 * edge + (count / 3) * cell) / 10
