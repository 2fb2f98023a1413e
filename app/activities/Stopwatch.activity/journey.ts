/*
 * Plays with the stopwatches in a browser and later checks what was kept. `comeBack` relies on the
 * state that `play` leaves: four watches, the first with one mark, and an exported table.
 */
import { expect, type Page } from '@playwright/test'

const first = (page: Page, part: string) => page.locator('.stopwatch').first().locator(part)

export async function play(page: Page) {
  await expect(page.locator('.stopwatch')).toHaveCount(5)
  await first(page, '.start-stop-button').click()
  // Waiting for a full second matters: a mark at zero would not be kept.
  await expect(first(page, '.counter')).toHaveText(/^00:01:/)
  await first(page, '.mark-button').click()
  // The last one goes, so the first keeps its mark for `comeBack`.
  await page.locator('.remove').last().click()
  await page.locator('#export-csv-button').click()
  await expect(page.locator('.notice')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('.stopwatch')).toHaveCount(4)
  // The watch ran on after the mark, so its reading may be later than the mark's.
  await expect(first(page, '.counter')).toHaveText(/^00:0[1-9]:/)
  await expect(first(page, '.marks')).toHaveText(/^00:01:/)
  await expect(first(page, '.start-stop-button')).toHaveAttribute('title', 'Start')

  // The exported table lies in the journal, ready for a chart.
  await page.locator('#stop-button').click()
  await page.locator('.journal-row', { hasText: 'Stopwatch export.csv' }).locator('.activity-icon').click()
  await expect(page.getByRole('cell', { name: /^00:01:/ })).toBeVisible()
}
