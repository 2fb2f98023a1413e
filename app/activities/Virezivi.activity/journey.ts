import { expect, type Page } from '@playwright/test'

const cards = (page: Page) => page.locator('.card')
const found = (page: Page) => page.locator('.card.solved')

async function turnUp(page: Page, text: string) {
  await cards(page)
    .filter({ hasText: new RegExp(`^${text}$`) })
    .click()
}

export async function play(page: Page) {
  await expect(cards(page)).toHaveCount(16)
  const letters = await cards(page).allTextContents()
  await turnUp(page, letters[0]!)
  await turnUp(page, letters[0]!.toLowerCase())
  await expect(found(page)).toHaveCount(2)

  // A set of her own.
  await page.click('#game-editor-button')
  await page.click('#game-editor-clear-button')
  for (const word of ['cat', 'dog']) {
    await page.fill('#InputBox', word)
    await page.click('#EditorAddButton')
  }
  await page.click('#game-editor-button')
  await page.click('#game-reset-button')
  await expect(cards(page)).toHaveCount(4)
  await page.click('#game-templates-button')
  await page.getByRole('button', { name: 'Addition' }).click()
  const [sum] = await cards(page).allTextContents()
  await cards(page).first().click()
  await turnUp(page, String(sum!.split('+').reduce((total, part) => total + Number(part), 0)))
  await expect(found(page)).toHaveCount(2)
}

/** What was found is there again, and so are her own cards. */
export async function comeBack(page: Page) {
  await expect(found(page)).toHaveText([/\+/, /^\d+$/])
  await page.click('#game-templates-button')
  await page.getByRole('button', { name: 'My cards' }).click()
  await expect(cards(page)).toHaveCount(4)
}
