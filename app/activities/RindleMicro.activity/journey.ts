import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await expect(page.locator('.tile')).toHaveCount(76)
  await page.locator('.collection').nth(1).click()
  await expect(page.locator('.tile')).toHaveCount(12)
  await page.locator('#app_cat').click()

  await page.locator('#piano-button').click()
  await page.locator('#E').click()
  await page.keyboard.press('5')
  await expect(page.locator('#G')).toHaveClass(/played/)

  await page.locator('#simon-button').click()
  await page.locator('#SimonStart').click()
  const lit = await page.waitForSelector('.darkenElement')
  const colour = await lit.getAttribute('id')
  await page.locator(`#${colour}:enabled`).click()
  await expect(page.locator('#SimonScroe')).toContainText('1')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#app_cat')).toBeVisible()
  await expect(page.locator('#Simon-board')).toBeVisible()
  await expect(page.locator('#simon-button')).toHaveClass(/active/)
}
