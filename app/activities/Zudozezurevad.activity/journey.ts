/*
 * Sets up a sky by pressing buttons in the browser, and checks that the choices came back.
 */
import { expect, type Page } from '@playwright/test'

/** The stars with their names over India, around the pole. */
export async function play(page: Page) {
  await page.locator('#add-button').click()
  await page.locator('#const-button').click()
  await page.locator('#star-button').click()
  await page.locator('#world-button').click()
  await page.getByRole('button', { name: 'India', exact: true }).click()
  await page.locator('#view-button').click()
  await page.getByRole('button', { name: 'Polar' }).click()
}

/**
 * Figures start shown and star names hidden, so one press each has turned them round. The day gone
 * on isn't checked, as it isn't kept.
 */
export async function comeBack(page: Page) {
  await expect(page.locator('#const-button')).toHaveAttribute('aria-pressed', 'false')
  await expect(page.locator('#star-button')).toHaveAttribute('aria-pressed', 'true')
  // A place as id starts with a digit and holds a comma, which a # selector wouldn't take
  // unescaped.
  for (const chosen of ['20.5937,78.9629', 'polar'])
    await expect(page.locator(`[id="${chosen}"]`)).toHaveAttribute('aria-pressed', 'true')
}
