import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { Resvg } from '@resvg/resvg-js'
import { jpegWriter } from '../jpeg'
import { grass, wood } from './ground'

// Draws what the dice of 3RIzedor roll on: `npx tsx tools/boards/make.ts`.

interface Board {
  /** In the activity's folder of pictures; its ending says what it becomes. */
  file: string
  drawing: string
  width: number
}

const boards: Board[] = [
  { file: 'grass_background.png', drawing: grass, width: 800 },
  { file: 'green-board.jpeg', drawing: grass, width: 96 },
  { file: 'wood.png', drawing: wood, width: 800 },
]

const images = join(import.meta.dirname, '../../app/activities/3RIzedor.activity/images')
const jpeg = await jpegWriter()
for (const { file, drawing, width } of boards) {
  const png = new Resvg(drawing, { fitTo: { mode: 'width', value: width } }).render().asPng()
  writeFileSync(join(images, file), file.endsWith('.jpeg') ? await jpeg.write(png) : png)
  console.log(file)
}
await jpeg.close()
