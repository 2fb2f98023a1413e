import { expect, type Page } from '@playwright/test'

/** A child finds the zebra, sees it in joined-up letters, goes on to the second page of the animals, and keeps the panda's picture. */
export async function play(page: Page) {
  await page.locator('#learn-button').click()
  await page.getByRole('button', { name: 'animals' }).click()
  await page.getByRole('button', { name: 'wild animals' }).click()
  await page.getByRole('button', { name: 'zebra' }).click()
  await expect(page.locator('.speaking')).toHaveText('zebra')
  await expect(page.locator('.speaking')).toHaveCount(0)
  await page.locator('#case-button').click({ clickCount: 2 })
  await expect.poll(() => page.locator('.joined').first().evaluate(hasItsFont)).toBe(true)
  await page.locator('#case-button').click()
  await page.locator('#next-button').click()
  await page.locator('#png-button').click()
  await page.getByRole('button', { name: 'panda' }).click()
  await expect(page.locator('.notice')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('#counter')).toHaveText('2/2')
  await expect(page.locator('.word-card')).toHaveCount(6)

  await page.locator('#back-button').click()
  await page.locator('#back-button').click()
  await page.locator('#home-button').click()
  await page.locator('#play-button').click()
  await page.locator('#game-1').click()
  const shown = await page.locator('#entryPlayFrom img').first().getAttribute('src')
  const word = new RegExp(`^${/(\w[\w-]*)\.png/.exec(shown!)![1]!.replaceAll('-', '[ -]')}$`)
  await page.locator('.answers').getByRole('button', { name: word }).click()
  await page.locator('#check-button').click()
  await expect(page.locator('.right')).toHaveText(word)
  await expect(page.locator('#counter')).toHaveText('2/4')
}

const hasItsFont = (element: Element) => {
  const [family] = getComputedStyle(element).fontFamily.split(',')
  return [...document.fonts].some((font) => font.family === family && font.status === 'loaded')
}
