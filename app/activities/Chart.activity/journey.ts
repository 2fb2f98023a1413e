import { expect, type Page } from '@playwright/test'

const fields = (page: Page) =>
  page
    .locator('#data-panel input')
    .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value))

const fruits = ['Apple', '5', 'Pear', '3.5', 'Plum', '8', 'Kiwi', '2']

/** The favourite fruits of a class, as a pie. */
export async function play(page: Page) {
  await page.locator('#data-panel input').first().click()
  for (const text of fruits.slice(0, 6)) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
  }
  await page.click('#add-button')
  await page.keyboard.type('Kiwi')
  await page.keyboard.press('Tab')
  await page.keyboard.type('2 pieces')
  await page.click('#pie-chart-button')
  expect(await fields(page)).toEqual(fruits)
}

export async function comeBack(page: Page) {
  expect(await fields(page)).toEqual(fruits)
  await expect(page.locator('#pie-chart-button')).toHaveClass(/active/)
  await expect(page.getByRole('img', { name: 'My work' })).toBeVisible()
}
