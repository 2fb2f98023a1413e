import { expect, type Page } from '@playwright/test'

const turns = (page: Page) => page.locator('#turnno')

export async function play(page: Page) {
  await expect(page.locator('.dot')).toHaveCount(16)
  await page.locator('#size-button').click()
  await page.locator('#five-button').click()
  await expect(page.locator('.dot')).toHaveCount(25)
  await page.locator('.dot').nth(12).press('Enter')
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  await page.locator('#size-button').click()
  await page.locator('.dot').last().click() // only closes the sizes
  await expect(turns(page)).toHaveText('3')

  const smiling = page.locator('.smiling')
  for (let press = 0; press < 16 && !(await smiling.isVisible()); press++)
    await page.locator('#solve-button').click()
  await expect(smiling).toBeVisible()
}

/** She has left while the dots smiled. */
export async function comeBack(page: Page) {
  await expect(page.locator('.dot')).toHaveCount(36)
  await expect(turns(page)).toHaveText('1')
}
