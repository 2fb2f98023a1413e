import type { PaintApp } from './paintApp'
import { imageOf } from './surface'

/** Line drawings to colour in. */
export const drawings = ['woodpecker', 'tortoise', 'manatee', 'dog', 'goldfinch', 'mammoth'].map(
  (name) => `drawings/${name}.svg`,
)

/** Puts a drawing in the place of the picture, as large as the window allows. */
export async function showDrawing(app: PaintApp, file: string): Promise<void> {
  const { surface } = app
  try {
    const image = await imageOf(file)
    const { room } = surface
    const scale = Math.min(room.width / image.naturalWidth, room.height / image.naturalHeight)
    const width = image.naturalWidth * scale
    const height = image.naturalHeight * scale
    app.changePicture(() => surface.replace(image, { left: 0, top: 0, width, height }))
  } catch (error) {
    console.log('This drawing can’t be shown:', error)
  }
}
