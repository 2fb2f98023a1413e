import { expect, type Page } from '@playwright/test'

const position = (page: Page) => page.locator('video').evaluate((film: HTMLVideoElement) => film.currentTime)

/** She has an iPad for which there are no new browsers. */
export async function prepare(page: Page) {
  await page.addInitScript(() => Reflect.deleteProperty(URL, 'canParse'))
}

export async function play(page: Page) {
  await page.getByRole('button', { name: 'Tembrolin' }).click()
  await page.getByRole('button', { name: 'Farm animals' }).click()
  await expect.poll(() => position(page)).toBeGreaterThan(0.3)
  await page.locator('video').evaluate((film: HTMLVideoElement) => (film.currentTime = 20))
  await expect.poll(() => position(page)).toBeGreaterThan(20.2)
  await page.getByRole('button', { name: 'Close' }).click()
  await page.locator('#next').click()
}

export async function comeBack(page: Page) {
  await expect(page.locator('footer output')).toHaveText('2/5')
  await page.keyboard.press('ArrowLeft')
  await page.getByRole('button', { name: 'Farm animals' }).click()
  await expect.poll(() => position(page)).toBeGreaterThan(20)
  await page.keyboard.press('Escape')
}
