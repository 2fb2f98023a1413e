import { expect, type Page } from '@playwright/test'

const cards = (page: Page) => page.locator('.poll-card')

/** The teacher prepares a question. */
export async function play(page: Page) {
  await page.click('#settings-button')
  await page.click('#add-button')
  await page.fill('#question', 'Which colour is the sky?')
  await page.locator('#type button').nth(2).click()
  for (const [index, colour] of ['blue', 'grey'].entries()) {
    await page.click('.add-option')
    await page.locator('#options input').nth(index).fill(colour)
  }
  await page.click('.confirm')
  await expect(cards(page)).toHaveCount(6)
  // The keyboard of a tablet composes every word.
  await page.focus('#poll-search input')
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text: 'Sky?', selectionStart: 4, selectionEnd: 4 })
  await expect(cards(page).filter({ visible: true })).toHaveText(/Which colour is the sky\?/)

  // The bell rings while she writes another one.
  await page.click('#settings-button')
  await page.click('#add-button')
  await page.fill('#question', 'And the sea?')
}

export async function comeBack(page: Page) {
  await expect(cards(page).last()).toContainText('And the sea?')
  await page.click('#settings-button')
  await page.locator('.edit-button').nth(5).click()
  await expect(page.locator('#options input').last()).toHaveValue('grey')
  await page.click('.cancel')
}
