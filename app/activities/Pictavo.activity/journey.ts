import { expect, type Page } from '@playwright/test'

const drawing = (page: Page) => page.locator('#mainCanvas').screenshot()
let drawn: Buffer

async function addPicture(page: Page, word: string) {
  await page.click('#add-button')
  await page.click('.chooser #dozodavorid-button')
  await page.locator('.chooser-row', { hasText: word }).first().click()
  await expect(page.locator('.chooser')).toHaveCount(0)
  await page.locator('.picture').waitFor()
}

/** Two pictures, a balloon that says something, and the boxes in another order. */
export async function play(page: Page) {
  await addPicture(page, 'ant')
  await addPicture(page, 'apple')
  await expect(page.locator('#page-counter')).toHaveText('3 of 3')

  await page.click('#add-globe')
  await page.click('#EXCLAMATION')
  await page.locator('.balloon').dragTo(page.locator('#mainCanvas'))
  await page.click('.handle.edit')
  await page.fill('#editor', 'Here I am!')
  await page.click('#previous-button')
  await page.click('#next-button')
  drawn = await drawing(page)

  // She stops while she sorts.
  await page.click('#sort-button')
  await page.locator('.preview').last().dragTo(page.locator('.preview').nth(1))
}

export async function comeBack(page: Page) {
  await page.click('#next-button')
  await expect(page.getByRole('button', { name: 'Here I am!' })).toBeVisible()
  await page.locator('.picture').waitFor()
  await expect.poll(async () => drawn.equals(await drawing(page))).toBe(true)
}
