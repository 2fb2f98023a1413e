import { expect, type Page } from '@playwright/test'

const items = (page: Page) => page.locator('.item')

export async function play(page: Page) {
  await expect(items(page)).toHaveCount(13)
  await items(page).nth(4).click()
  await items(page).nth(7).click()
  await page.click('#takeGameApp_playbutton')
  await expect(items(page)).toHaveCount(11)
  await expect(page.locator('#takeGameApp_player')).toBeVisible() // the computer has taken too
}

export async function comeBack(page: Page) {
  expect(await items(page).count()).toBeLessThan(11)
  await expect(items(page).first()).toBeEnabled()
}
