import type { Look } from 'vorla-web/board/view'
import type { Background } from './notes'

/** The picture moves and grows with the notes. */
export function showBackground({ image, colour, x, y }: Background, { pan, zoom }: Look): void {
  const picture = document.querySelector<HTMLImageElement>('#background')!
  picture.parentElement!.style.backgroundColor = colour
  picture.hidden = !image
  if (image && picture.src !== image) picture.src = image
  picture.style.transform = `translate(${pan.x + zoom * x}px, ${pan.y + zoom * y}px) scale(${zoom})`
}
