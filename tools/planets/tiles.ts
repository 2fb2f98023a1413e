/**
 * Photographs the planets for the list, as one sees them when one has opened them. After a change of their maps:
 *
 *     npx tsx tools/planets/tiles.ts
 */
import { join } from 'node:path'
import { chromium } from '@playwright/test'
import { createServer } from 'vite'
import { chromium as installed } from '../../shell/chromium'

const images = join(import.meta.dirname, '../../app/activities/Planets.activity/images')
const toolbar = 55
const size = 480
/** Of the window, so that what belongs on the photograph fills its middle: Saturn with its ring, Uranus without. */
const windows: Record<string, number> = { Saturn: 540, Uranus: 1100 }
const usual = 780

const server = await createServer({ logLevel: 'error' })
await server.listen(0)
const browser = await chromium.launch({ executablePath: installed() ?? undefined })
const page = await browser.newPage()
await page.goto(`${server.resolvedUrls!.local[0]}activities/Planets.activity/index.html`)
await page.locator('.planets').first().waitFor()
const tiles = await page.locator('.planets').evaluateAll((buttons) => buttons.map(({ id }) => id))
for (const tile of tiles) {
  const name = tile.replace('planet-', '')
  const window = windows[name] ?? usual
  await page.setViewportSize({ width: window, height: window + toolbar })
  await page.locator(`#${tile}`).click()
  await page.locator('#rotation-button').click()
  await page.locator('#info-button').click()
  await page.locator('#back-button').evaluate((button) => (button.style.visibility = 'hidden'))
  await page.waitForTimeout(2000) // until all its pictures have come
  const edge = (window - size) / 2
  await page.screenshot({
    path: join(images, `${name.toLowerCase()}.jpg`),
    quality: 90,
    clip: { x: edge, y: toolbar + edge, width: size, height: size },
  })
  await page.locator('#back-button').evaluate((button) => (button as HTMLElement).click())
  console.log(name)
}
await browser.close()
await server.close()
