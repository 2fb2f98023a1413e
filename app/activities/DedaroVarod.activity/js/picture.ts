import { loadPicture } from 'vorla-web/kit/files'
import type { Background } from './notes'

interface Part {
  url: string
  left: number
  top: number
  /** Its pixels for each one of the board. */
  scale: number
}

const finest = 2
const largest = 4000
const margin = 20

/** The whole board with its background as one PNG; null when it is empty. */
export async function boardPicture(notes: Part | null, background: Background): Promise<string | null> {
  const { image, colour, x, y } = background
  const parts = [image && { url: image, left: x, top: y, scale: 1 }, notes].filter((part) => !!part)
  const pictures = await Promise.all(parts.map(({ url }) => loadPicture(url)))
  const drawn = parts.flatMap(({ left, top, scale }, index) => {
    const picture = pictures[index]
    return picture ? { picture, left, top, width: picture.width / scale, height: picture.height / scale } : []
  })
  if (drawn.length === 0) return null
  const left = Math.min(...drawn.map((part) => part.left)) - margin
  const top = Math.min(...drawn.map((part) => part.top)) - margin
  const width = Math.max(...drawn.map((part) => part.left + part.width)) + margin - left
  const height = Math.max(...drawn.map((part) => part.top + part.height)) + margin - top

  const scale = Math.min(finest, largest / Math.max(width, height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.ceil(width * scale)
  canvas.height = Math.ceil(height * scale)
  const context = canvas.getContext('2d')!
  context.fillStyle = colour || 'white'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.scale(scale, scale)
  for (const part of drawn) {
    context.drawImage(part.picture, part.left - left, part.top - top, part.width, part.height)
  }
  return canvas.toDataURL()
}
