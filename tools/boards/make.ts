import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { Resvg } from '@resvg/resvg-js'
import { chromium as installed } from '../../shell/chromium'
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
const browser = await chromium.launch({ executablePath: installed() ?? undefined })
const page = await browser.newPage()
for (const { file, drawing, width } of boards) {
  const png = new Resvg(drawing, { fitTo: { mode: 'width', value: width } }).render().asPng()
  writeFileSync(join(images, file), file.endsWith('.jpeg') ? await jpeg(png) : png)
  console.log(file)
}
await browser.close()

async function jpeg(png: Buffer): Promise<Buffer> {
  const address = await page.evaluate(
    async (source) => {
      const picture = new Image()
      picture.src = source
      await picture.decode()
      const canvas = document.createElement('canvas')
      canvas.width = picture.width
      canvas.height = picture.height
      canvas.getContext('2d')!.drawImage(picture, 0, 0)
      return canvas.toDataURL('image/jpeg', 0.85)
    },
    `data:image/png;base64,${png.toString('base64')}`,
  )
  return Buffer.from(address.split(',')[1]!, 'base64')
}
