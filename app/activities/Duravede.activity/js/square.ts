import { loadPicture } from 'vorla-web/kit/files'

/**
 * Models are squares: a picture of another shape gets white room on two sides, so that nothing is stretched.
 * Null when it can't be read.
 */
export async function onSquare(url: string): Promise<string | null> {
  const picture = await loadPicture(url)
  if (!picture) return null
  const { naturalWidth: width, naturalHeight: height } = picture
  if (width === height) return url
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = Math.max(width, height)
  const context = canvas.getContext('2d')!
  context.fillStyle = 'white'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, (canvas.width - width) / 2, (canvas.height - height) / 2)
  return url.startsWith('data:image/jpeg') ? canvas.toDataURL('image/jpeg', 0.9) : canvas.toDataURL()
}
