import { pictureFromJournal } from 'vorla-web/kit/journal'
import type { PaintApp } from './paintApp'
import { imageOf, type Box } from './surface'

/** Where the picture lies, as seen from the point that the pointer moves. */
const offset = { x: 60, y: 70 }
const frame = 5

/** The child picks a picture of the journal; it follows the pointer to its place, then grows or shrinks. */
export async function insertImage(app: PaintApp): Promise<void> {
  const chosen = await pictureFromJournal({ transparent: true })
  if (!chosen) return
  try {
    layDown(app, await imageOf(chosen.url))
  } catch (error) {
    console.log('This picture can’t be inserted:', error)
  }
}

function layDown(app: PaintApp, image: HTMLImageElement) {
  const { surface } = app
  const { room } = surface
  const fit = Math.min(
    1,
    (room.width - offset.x - 4 * frame) / image.naturalWidth,
    (room.height - offset.y - 4 * frame) / image.naturalHeight,
  )
  const width = image.naturalWidth * fit + offset.x
  const height = image.naturalHeight * fit + offset.y
  let box: Box = { left: frame, top: frame, width, height }
  let phase: 'moving' | 'resizing' = 'moving'
  /** Where the corner that grows lies, as seen from the pointer: the picture keeps its size until she pulls. */
  let corner = { x: 0, y: 0 }

  // It covers the board, so that the current tool doesn't draw meanwhile.
  const cover = document.createElement('div')
  cover.className = 'inserting'
  image.alt = ''
  cover.append(image)
  document.getElementById('board')!.append(cover)
  show()

  /** A second finger changes nothing. */
  const follow = (type: 'pointermove' | 'pointerdown' | 'pointerup', act: (event: PointerEvent) => void) =>
    cover.addEventListener(type, (event) => event.isPrimary && act(event))

  follow('pointermove', ({ offsetX: x, offsetY: y }) => {
    if (phase === 'moving')
      box = { ...box, left: x - offset.x / 2 - box.width / 2, top: y - offset.y / 2 - box.height / 2 }
    else {
      const width = Math.max(20, x + corner.x - box.left)
      const height = Math.max(20, y + corner.y - box.top)
      box = { ...box, width, height }
    }
    show()
  })
  follow('pointerdown', holdCorner)
  follow('pointerup', (event) => {
    if (phase === 'resizing') return putDown()
    phase = 'resizing'
    holdCorner(event)
  })
  // Whoever presses anything else has finished: nothing that she inserted is lost, not even by a stop.
  window.addEventListener('click', pressedElsewhere, true)

  function pressedElsewhere({ target }: Event) {
    if (!cover.contains(target as Node)) putDown()
  }

  function holdCorner({ offsetX: x, offsetY: y }: PointerEvent) {
    corner = { x: box.left + box.width - x, y: box.top + box.height - y }
  }

  function show() {
    const { left, top, width, height } = box
    const style = { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` }
    Object.assign(image.style, style)
  }

  function putDown() {
    window.removeEventListener('click', pressedElsewhere, true)
    cover.remove()
    app.changePicture(() => surface.picture(image, box))
  }
}
