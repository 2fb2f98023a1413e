import { expect, type Page } from '@playwright/test'

/** She wins the second mission by trying all answers, again and again. */
export async function play(page: Page) {
  await page.clock.install()
  await page.locator('#mission-chooser button').last().click()
  await page.locator('#start-button').click()
  const end = page.locator('#end-button')
  while (!(await end.isVisible())) {
    for (const answer of ['2', '3', '4', '5', '6']) {
      await page.keyboard.press(answer)
      await page.keyboard.press(' ')
    }
    await page.clock.runFor(6000)
  }
  await expect(end).toBeFocused()
  await page.keyboard.press(' ')
  await expect(page.locator('#mission-chooser')).toContainText('4+5')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#mission-status .completed')).toHaveCount(1)
}
