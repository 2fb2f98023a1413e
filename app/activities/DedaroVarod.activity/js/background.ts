import type { Look } from 'vorla-web/board/view'
import type { Background } from './notes'

const picture = document.querySelector<HTMLImageElement>('#background')!

/** Is there as soon as its picture has a size. */
export async function showBackground({ image, colour }: Background): Promise<void> {
  picture.parentElement!.style.backgroundColor = colour
  picture.hidden = !image
  if (picture.getAttribute('src') !== image) picture.src = image
  if (image) await picture.decode().catch(() => {})
}

/** The picture moves and grows with the notes. */
export function moveBackground({ x, y }: Background, { pan, zoom }: Look): void {
  picture.style.transform = `translate(${pan.x + zoom * x}px, ${pan.y + zoom * y}px) scale(${zoom})`
}

export const boxOf = ({ image, x, y }: Background): [number, number, number, number] | null =>
  image ? [x, y, x + picture.naturalWidth, y + picture.naturalHeight] : null
