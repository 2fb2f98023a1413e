import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await page.click('#record-off-button')
  await page.click('#instrument-select-button')
  await page.click('#guitar_instrument') // the tones that are in the sound: it ends the recording of the wave
  await expect(page.locator('#record-off-button')).toBeVisible()
  await page.click('#note-select-button')
  await page.click('#guitar_note_A2')
  await page.click('#play-button')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#pause-button')).toBeVisible()
  await page.click('#note-select-button')
  await expect(page.locator('#guitar_note_A2')).toHaveAttribute('aria-pressed', 'true')
}
