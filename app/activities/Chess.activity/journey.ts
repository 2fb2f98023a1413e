import { expect, type Page } from '@playwright/test'

const moves = (page: Page) => page.locator('#ordered-moves li')

export async function play(page: Page) {
  await page.click('#e2')
  await page.click('#e4')
  await expect(moves(page)).toHaveCount(2) // the computer has answered
  await page.dragAndDrop('#g1', '#f3')
  await expect(moves(page)).toHaveCount(4)
}

export async function comeBack(page: Page) {
  await expect(moves(page)).toHaveCount(4)
  await expect(moves(page).first()).toHaveText('e2-e4')
  await page.click('#undo-button')
  await expect(moves(page)).toHaveCount(2)
}
