/*
 * Renders each SVG drawing at its width with resvg and writes it into the folder of its activity.
 * Resvg gives PNG here, so a file ending in .jpeg takes a detour through a canvas in a headless
 * browser. One page serves the whole loop and has to stay open until it ends.
 */
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { Resvg } from '@resvg/resvg-js'
import { chromium as installed } from '../../shell/chromium'
import { grass, wood } from './ground'

// Draws the large pictures on which activities play: `npx tsx tools/backgrounds/make.ts`.

interface Background {
  /** Below the folder of the activities; its ending says what it becomes. */
  file: string
  drawing: string
  width: number
}

const backgrounds: Background[] = [
  { file: '3RIzedor.activity/images/grass_background.png', drawing: grass, width: 800 },
  { file: '3RIzedor.activity/images/green-board.jpeg', drawing: grass, width: 96 },
  { file: '3RIzedor.activity/images/wood.png', drawing: wood, width: 800 },
]

const activities = join(import.meta.dirname, '../../app/activities')
/**
 * Without an installed Chromium, undefined lets Playwright start its own.
 */
const browser = await chromium.launch({ executablePath: installed() ?? undefined })
const page = await browser.newPage()
for (const { file, drawing, width } of backgrounds) {
  const png = new Resvg(drawing, { fitTo: { mode: 'width', value: width } }).render().asPng()
  writeFileSync(join(activities, file), file.endsWith('.jpeg') ? await jpeg(png) : png)
  console.log(file)
}
await browser.close()

async function jpeg(png: Buffer): Promise<Buffer> {
  const address = await page.evaluate(
    async (source) => {
      const picture = new Image()
      picture.src = source
      // Until the picture is decoded its width and height are 0, and the canvas would stay empty.
      await picture.decode()
      const canvas = document.createElement('canvas')
      canvas.width = picture.width
      canvas.height = picture.height
      canvas.getContext('2d')!.drawImage(picture, 0, 0)
      return canvas.toDataURL('image/jpeg', 0.85)
    },
    `data:image/png;base64,${png.toString('base64')}`,
  )
  // The data URL has its type before the comma and the base64 bytes after it.
  return Buffer.from(address.split(',')[1]!, 'base64')
}
