/*
 * Writes and records a story in a browser, then checks that it comes back. `play` ends on the page
 * with the second text, where `comeBack` expects to find both the text and a recording to play.
 */
import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  const text = page.locator('.ql-editor')
  await expect(page.locator('.grid-image')).toHaveCount(9)
  await page.keyboard.type('Once upon a time')
  await page.locator('.grid-image').nth(1).click()
  await page.keyboard.type('there was a dragon')
  await page.locator('#record').click()
  await expect(page.locator('#record-start')).toBeVisible()
  // Gives the recording some length before the second press ends it.
  await page.waitForTimeout(600)
  await page.locator('#record-start').click()
  await expect(page.locator('#play')).toBeEnabled()
  await page.locator('#next-btn').click()
  await expect(text).toHaveText('')
  await page.locator('#single-mode').click()
  await expect(text).toHaveText('Once upon a time')
  // Back to the picture that has a text, since this page is the one to be restored.
  await page.locator('.grid-image').nth(1).click()
}

export async function comeBack(page: Page) {
  await expect(page.locator('#display-single')).toBeVisible()
  await expect(page.locator('.ql-editor')).toHaveText('there was a dragon')
  await page.locator('#play').click()
  await expect(page.locator('#stop-play')).toBeVisible()
}
