import { expect, type Page } from '@playwright/test'

/** The head becomes red; then the skeleton is chosen. */
export async function play(page: Page) {
  await page.locator('#color-button-fill').click()
  await page.getByRole('button', { name: '#ff0000' }).click()
  const figure = page.locator('#figure[aria-busy="false"]')
  const { width, height } = (await figure.boundingBox())!
  await figure.click({ position: { x: width / 2, y: height * 0.25 } })
  await expect(page.locator('.notice')).toHaveText('Head')
  await page.locator('#model-button').click()
  await page.locator('#model-skeleton-button').click()
  await expect(page.locator('#model-button')).toHaveAttribute('data-model', 'skeleton')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#model-button')).toHaveAttribute('data-model', 'skeleton')
}
