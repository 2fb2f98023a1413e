import { expect, type Page } from '@playwright/test'

const board = (page: Page) => page.locator('#cy')

export async function play(page: Page) {
  await expect(board(page)).toHaveAccessibleName('My idea')
  await page.keyboard.type('Sea')
  await board(page).click({ position: { x: 200, y: 300 } })
  await page.keyboard.type('Fish')
  await page.locator('#bold-button').click()
  await page.locator('#font-button').click()
  await page.locator('#font-comic-sans').click()
  await expect(board(page)).toHaveAccessibleName('Sea, Fish')

  // With one undo the letters are as they were.
  await page.locator('#undo-button').click()
  await page.locator('#redo-button').click()
  await page.locator('#png-button').click()
  await expect(page.getByRole('status')).toContainText('in the journal')
}

export async function comeBack(page: Page) {
  await expect(board(page)).toHaveAccessibleName('Sea, Fish')
  await board(page).click({ position: { x: 200, y: 300 } })
  await expect(page.locator('#textvalue')).toHaveValue('Fish')
  await expect(page.locator('#bold-button')).toHaveAttribute('aria-pressed', 'true')
}
