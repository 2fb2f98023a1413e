import { expect, type Page } from '@playwright/test'

const time = (page: Page) => page.locator('#time')

export async function play(page: Page) {
  await page.locator('[data-period="work"] .plus').click()
  await expect(time(page)).toHaveText('02:00')
  await page.locator('#play-button').click()
  await expect(time(page)).toHaveText('01:58')
  await expect(page.locator('[data-period="break"] .plus')).toBeDisabled()
}

/** It stands where it was left. */
export async function comeBack(page: Page) {
  await expect(time(page)).toHaveText(/^01:[345]/)
  await expect(page.locator('#play-button')).toHaveClass(/play/)
  await page.locator('#replay-button').click()
  await expect(time(page)).toHaveText('02:00')
}
