import { expect, type Page } from '@playwright/test'

const text = (page: Page) => page.locator('#wmd-input-second')
const preview = (page: Page) => page.frameLocator('#wmd-preview-second')

export async function play(page: Page) {
  await expect(text(page)).toHaveValue('# My title')
  await page.keyboard.type('My "cat"')
  await page.keyboard.press('End')
  await page.keyboard.type('\n')
  await page.locator('#wmd-ulist-button').click()
  await page.keyboard.type('Mimi\nMi')
  await page.locator('#wmd-bold-button-second').click()
  await expect(preview(page).locator('h1')).toHaveText('My "cat"')
  await expect(preview(page).locator('li strong')).toHaveText('Mi')
  await page.locator('#wmd-undo-button').click()
  await expect(text(page)).toHaveValue('# My "cat"\n- Mimi\n- Mi')
  await page.locator('#wmd-redo-button').click()
}

export async function comeBack(page: Page) {
  await expect(text(page)).toHaveValue('# My "cat"\n- Mimi\n- **Mi**')
  await expect(preview(page).locator('li')).toHaveCount(2)
}
