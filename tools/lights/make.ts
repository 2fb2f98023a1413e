import { basename, join } from 'node:path'
import { chromium } from '@playwright/test'
import { chromium as installed } from '../../shell/chromium'

// Photographs the ready-made lights of VivuZararo for its list of them, with `npm run dev` at the address given:
// `npx tsx tools/lights/make.ts http://localhost:5173`.

const activity = 'activities/VivuZararo.activity'
const browser = await chromium.launch({ executablePath: installed() ?? undefined })
const page = await browser.newPage({ viewport: { width: 800, height: 555 }, deviceScaleFactor: 0.3 })
await page.goto(`${process.argv[2]}/${activity}/index.html`)
await page.waitForSelector('.wall svg')
for (const choice of await page.locator('#templatepalette .palette-item').all()) {
  const picture = await choice.evaluate(({ style }) => style.backgroundImage.slice(5, -2))
  await page.click('#list-button')
  await choice.click()
  await page.waitForTimeout(500)
  await page.locator('#grid').screenshot({ path: join('app', activity, 'images', basename(picture)) })
  console.log(picture)
}
await browser.close()
