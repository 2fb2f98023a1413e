import { expect, type Page } from '@playwright/test'

const results = (page: Page) => page.locator('.card').allInnerTexts()

/** So quickly that the browser takes two neighbouring keys for a double press. */
async function press(page: Page, keys: string) {
  for (const [number, key] of [...keys].entries()) {
    await page.locator(`#keypad [value="${key}"]`).hover()
    const clickCount = number === 0 ? 1 : 2
    await page.mouse.down({ clickCount })
    await page.mouse.up({ clickCount })
  }
}

export async function play(page: Page) {
  await press(page, '12+30=')
  await press(page, '/0=') // goes on from the result
  await page.locator('#trigo-palette').click()
  await page.getByTitle('sin', { exact: true }).click() // and this begins anew
  await press(page, '30)=')
  await page.locator('#base-palette').click()
  for (const key of ['5', 'Enter']) await page.keyboard.press(key)
  await page.keyboard.insertText('٧') // a 7 of an Arabic keyboard, which begins anew as well
  await page.keyboard.press('=')
  expect((await results(page)).map((text) => text.split(/\s+/))).toEqual([
    ['7', '111'],
    ['5', '101'],
    ['sin(30)', '0.5'],
    ['42/0', '∞'],
    ['12+30', '42'],
  ])

  await page.locator('#calc-input').fill('f(x)=x^2')
  await press(page, '=')
  await expect(page.locator('#plot .line')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(page.locator('#calc-input')).toBeFocused()
}

export async function comeBack(page: Page) {
  await expect(page.locator('.card')).toHaveCount(6)
  await expect(page.locator('.card').nth(4)).toContainText('∞')
  await page.locator('.plot-button').click()
  await expect(page.locator('#plot .line')).toBeVisible()
  await page.keyboard.press('Escape')
}
