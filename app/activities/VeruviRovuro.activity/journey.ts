import { expect, type Page } from '@playwright/test'
import { answerTo } from './standin/service.ts'

export const prepare = (page: Page) =>
  page.route(/\/v1\//, (route) => {
    const { status, type, body } = answerTo(route.request().url())
    return route.fulfill({
      status,
      contentType: type,
      body,
      headers: { 'Access-Control-Allow-Origin': '*' },
    })
  })

/** Looks at the toilets of Africa, visits a family there, and comes back to the same door. */
export async function play(page: Page) {
  await expect(page.locator('.street .tile')).toHaveCount(60)
  await page.locator('#world-button').click()
  await page.getByRole('button', { name: 'Africa', exact: true }).click()
  await page.locator('#things-button').click()
  await page.getByRole('button', { name: 'Toilets' }).click()
  const last = page.locator('.street .tile').last()
  await last.click()
  await page.locator('#family-things .tile').first().click()
  await page.getByRole('button', { name: 'Next' }).click()
  await page.getByRole('button', { name: 'Close' }).click()
  await page.locator('#family-goback').click()
  await expect(last).toBeInViewport()
}

export async function comeBack(page: Page) {
  await expect(page.locator('.street .tile').first()).toContainText('Burkina Faso')
  // Africa has 15 of the 60 families; numbers 24 and 52 have a film of this thing, which is left
  // out, so 13 remain.
  await expect(page.locator('.street .tile')).toHaveCount(13)
}
