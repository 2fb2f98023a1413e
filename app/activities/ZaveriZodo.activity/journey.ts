import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await page.locator('#level-button').click()
  await page.locator('#hard').click()
  await page.locator('#filter-button').click()
  await page.locator('#operation3').click()
  await expect(page.locator('#timeremaining')).toHaveText(/60|59/)
  const [a, b] = (await page.locator('#question').textContent())!.split('×').map(Number) as [number, number]
  const right = new RegExp(`^\\s*${a * b}\\s*$`)
  const boxes = page.locator('#choices button')
  await boxes.filter({ hasNotText: right }).first().click()
  await expect(page.locator('#wrong')).toBeVisible()
  await boxes.filter({ hasText: right }).click()
  await expect(page.locator('#scorevalue')).toHaveText('1')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#scorevalue')).toHaveText('1')
  await expect(page.locator('#question')).toHaveText(/\d×\d/)
  await expect(page.locator('#hard')).toHaveAttribute('aria-pressed', 'true')
}
