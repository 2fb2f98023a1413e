import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  await expect(page.locator('#editor')).toContainText('Hello Ada!')
  await page.keyboard.press('Control+Home')
  await page.keyboard.type('My cat\n')
  await page.locator('#format-text').click()
  await page.locator('#italic').click()
  await page.keyboard.type('Mimi')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#editor p').first()).toHaveText('My cat')
  await expect(page.locator('#editor p').nth(1).locator('em')).toContainText('Mimi')
  await expect(page.locator('#editor img')).toBeVisible()
}
