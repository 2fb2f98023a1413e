/*
 * Plays the game in a browser: adds the fraction 2/9, picks the basketball and percents, lets the
 * ball bounce and pauses. comeBack then expects the fraction, the ball and the percents to be as
 * play left them.
 */
import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await page.locator('#settings-button').click()
  await page.locator('#numerator').fill('2')
  await page.locator('#denominator').fill('9')
  await page.locator('#add-button').click()
  await expect(page.locator('#settings-palette output')).toHaveText('2/9')
  await page.locator('#ball-button').click()
  await page.locator('#basketball').click()
  await page.locator('#percents-button').click()

  // Installed before the game starts, so that the eight seconds below can be run through without
  // waiting for them.
  await page.clock.install()
  await page.locator('#play-button').click()
  await expect(page.locator('.helpText')).toHaveText(/\d%/)
  await page.clock.runFor(8000) // up, down, and up again
  // Exactly one entry must be in the log by then.
  await expect(page.locator('.log img')).toHaveCount(1)
  await page.locator('#pause-button').click()
  await expect(page.locator('#play-button')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('#canvas')).toHaveCSS('background-image', /parquet_background\.png/)
  await expect(page.locator('#percents-button')).toHaveClass(/active/)
  await expect(page.locator('#basketball')).toHaveAttribute('aria-pressed', 'true')
  await expect(page.locator('#settings-palette output')).toHaveText('2/9')
}
