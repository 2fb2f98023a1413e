import { expect, type Page } from '@playwright/test'

const board = (page: Page) => page.locator('#paint-canvas').screenshot()
let painted: Buffer

/** A coloured drawing, with a star on it. */
export async function play(page: Page) {
  await page.click('#drawings-button')
  await page.click('.drawings-palette .palette-button >> nth=3')
  await page.click('#bucket-button')
  await page.mouse.click(640, 80)
  await page.click('#stamps-button')
  await page.click('.palette-open .palette-button >> nth=1')
  await page.mouse.click(200, 300)
  await expect(page.locator('.floating')).toHaveCount(0)
  painted = await board(page)
}

export async function comeBack(page: Page) {
  await expect.poll(async () => painted.equals(await board(page))).toBe(true)
}
