/*
 * Plays through the settings and the start of a hunt, then checks what a return brings back.
 * `comeBack` relies on the word and the running hunt that `play` leaves behind.
 */
import { expect, type Page } from '@playwright/test'

const field = (page: Page) => page.locator('#field')

export async function play(page: Page) {
  // A word of her own is the next that the fox looks for.
  await page.locator('#menu .settings').click()
  const words = await page.locator('#dictionary li').count()
  // Both presses together may remove one word only, as the count below shows.
  await page.locator('#dictionary .delete').first().dblclick()
  await expect(page.locator('#dictionary li')).toHaveCount(words - 1)
  await page.locator('#deleteAllWords').click()
  await page.locator('#dictionary .edit').click()
  await page.locator('#word').fill('Ada')
  await page.locator('#dictionary .okay').click()
  await page.locator('#saveDict').click()
  await page.locator('#restart-button').click()

  await page.locator('#menu .play').click()
  // The word was typed as "Ada", but the hunt shows it in capitals.
  await expect(field(page)).toHaveAccessibleName(/ADA/)
  await page.keyboard.press('ArrowDown')
}

export async function comeBack(page: Page) {
  await expect(field(page)).toHaveAccessibleName(/ADA/)
  await page.locator('#restart-button').click()
  await page.locator('#menu .settings').click()
  await expect(page.locator('#dictionary li')).toHaveText('Ada')
}
