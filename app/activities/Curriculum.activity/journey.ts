import { expect, type Page } from '@playwright/test'

/** The first medal takes three presses. */
export async function play(page: Page) {
  await page.getByRole('button', { name: 'Kindergarten' }).click()
  await page.getByRole('button', { name: 'I can tie my shoes' }).click()
  await page.getByRole('button', { name: 'Not acquired' }).click()
  await expect(page.getByText('You won a trophy!')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.getByRole('heading', { name: 'I can tie my shoes' })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Acquired', exact: true })).toBeVisible()
  await page.locator('#rewards-button').click()
  await expect(page.locator('.trophy.won')).toHaveCount(1)
}
