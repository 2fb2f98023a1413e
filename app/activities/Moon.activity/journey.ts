import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await expect(page.locator('#panel-left p')).toHaveCount(11)
  await expect(page.locator('#panel-left')).toContainText('Next full moon')
  await page.locator('#toggle-hemisphere-button').click()
  await page.locator('#save-image-button').click()
  await expect(page.getByText('The picture of the moon is in your journal.')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('#toggle-hemisphere-button')).toHaveClass(/active/)
  await expect(page.locator('#toggle-grid-button')).not.toHaveClass(/active/)
}
