import { expect, type Page } from '@playwright/test'

const star = 'Star'

export async function play(page: Page) {
  const lights = page.locator('.wall svg')
  await expect(lights.first()).toBeVisible()
  await page.locator('#text-button').click()
  await page.locator('#editor').fill('Hello!')
  await page.keyboard.press('Escape')

  await page.locator('#settings-button').click()
  await page.locator('#drag-icons-zone').getByRole('button', { name: star }).click()
  await page.locator('#delete-colors-button').click()
  await page.locator('#settings-button').click()
  await expect(page.locator('.wall use[href$="emblem-favorite.svg"]')).toHaveCount(await lights.count())
  // The rainbow: the first light begins with the first colour, and goes on to the next.
  await expect(lights.first()).toHaveClass('yeff-color0')
  await expect(lights.first()).toHaveClass('yeff-color1')
}

export async function comeBack(page: Page) {
  await expect(page.locator('.message')).toHaveText('Hello!')
  await page.locator('#settings-button').click()
  await expect(page.locator('#drop-icons-zone button')).toHaveAccessibleName(star)
}
