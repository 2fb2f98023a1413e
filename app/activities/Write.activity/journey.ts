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

  // From a web page.
  await page.locator('#editor .ql-editor').focus()
  await page.keyboard.press('Control+Home')
  await page.evaluate((table) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', table)
    const paste = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true })
    document.activeElement!.dispatchEvent(paste)
  }, '<table><tr><th>Whale</th><th>Length</th></tr></table>')
  await expect(page.locator('#editor p').first()).toHaveText('Whale')
}
