import { expect, type Page } from '@playwright/test'

const dots = (page: Page) => page.locator('.dot')

/** With the robot, a quarter of the dots is enough. */
export async function play(page: Page) {
  await expect(dots(page)).toHaveCount(60)
  await page.locator('#rainbow-button').click()
  await page.locator('#bilateral-button').click()
  await page.locator('#robot-button').click()
  for (const row of [0, 1, 2]) {
    await dots(page)
      .nth(10 * row)
      .focus()
    for (let column = 0; column < 5; column++) {
      await page.keyboard.press('Enter')
      await page.keyboard.press('ArrowRight')
    }
  }
  await expect(page.locator('.smiling')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('.smiling')).toBeVisible()
  await expect(page.locator('#rainbow-button')).toHaveClass(/active/)
  await page.locator('#fullscreen-button').click()
  await expect(page.locator('.smiling')).toBeVisible()
  await page.locator('#unfullscreen-button').click()
  await page.locator('#vertical-button').click()
  await expect(page.locator('.smiling')).toHaveCount(0)
}
