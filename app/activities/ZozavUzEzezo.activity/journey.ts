/*
 * Plays through the map in a browser: one part paints a country and starts a quiz in Europe, the
 * other expects the mode and region in which the first one ended.
 */
import { expect, type Page } from '@playwright/test'

const label = (page: Page) => page.locator('#modelabel')

/** A press on a place of the map, as parts of its width and height. */
async function pressMap(page: Page, x: number, y: number) {
  // Measured anew for each press, so the same fractions hit the same spot at whatever size the map
  // has.
  const { width, height } = (await page.locator('#cmw_bg').boundingBox())!
  await page.locator('#cmw_bg').click({ position: { x: x * width, y: y * height } })
}

/** Brazil is painted, then a quiz begins in Europe. */
export async function play(page: Page) {
  // The loader hides only once the countries are on the map; an earlier press would meet none and
  // paint the sea.
  await expect(page.locator('#loader')).toBeHidden()
  await pressMap(page, 0.36, 0.66)
  await expect(page.locator('.notice')).toContainText('Brazil')
  await page.locator('#mode-button').click()
  await page.locator('#region-button-prev').click()
  await page.locator('#region-button-prev').click()
  await expect(page.locator('#regionlabel')).toHaveAttribute('title', 'Europe')
  await page.locator('#mode-button-next').click()
  await expect(label(page)).toHaveText('Interactive')
  await page.locator('#run-button').click()
  await expect(page.locator('#popup')).toContainText('Find:')
  // This stops the quiz but leaves its mode at Interactive, which `comeBack` looks for.
  await page.locator('#run-button').click()
}

export async function comeBack(page: Page) {
  await expect(page.locator('#loader')).toBeHidden()
  await page.locator('#mode-button').click()
  await expect(label(page)).toHaveText('Interactive')
  await expect(page.locator('#regionlabel')).toHaveAttribute('title', 'Europe')
  await page.keyboard.press('Escape')
}
