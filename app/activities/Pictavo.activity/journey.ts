import { expect, type Page } from '@playwright/test'

const drawing = (page: Page) => page.locator('#mainCanvas').screenshot()
let drawn: Buffer

/** A picture of a word, with a balloon that says something. */
export async function play(page: Page) {
  await page.click('#add-button')
  await page.click('.chooser #dozodavorid-button')
  await page.locator('.chooser-row', { hasText: 'ant' }).first().click()
  await expect(page.locator('#page-counter')).toHaveText('2 of 2')

  await page.click('#add-globe')
  await page.click('#EXCLAMATION')
  await page.locator('.balloon').dragTo(page.locator('#mainCanvas'))
  await page.click('.handle.edit')
  await page.fill('#editor', 'Here I am!')
  await page.click('#previous-button')
  await page.click('#next-button')
  await expect(page.locator('.handle.resize')).toBeVisible()
  drawn = await drawing(page)
}

export async function comeBack(page: Page) {
  await page.click('#next-button')
  await expect(page.getByRole('button', { name: 'Here I am!' })).toBeVisible()
  await expect.poll(async () => drawn.equals(await drawing(page))).toBe(true)
}
