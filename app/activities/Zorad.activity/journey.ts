import { expect, type Page } from '@playwright/test'

const spoken = (page: Page) => page.locator('#combo-box option')

export async function play(page: Page) {
  await expect(spoken(page)).toHaveText([/^Hello Ada!/]) // the greeting
  await page.locator('#userText').fill('I like frogs')
  await page.locator('#speakText').click()
  await page.locator('#userText').fill('Green ones')
  await page.locator('#userText').press('Enter')
  await expect(spoken(page)).toHaveCount(3)
  expect(await page.locator('#combo-box').evaluate(listForFingers)).toBe('base-select')

  await page.locator('#face-button').click()
  await page.locator('#eyevalue').fill('3')
  await page.locator('#glasses').click()
  await page.locator('#speech-button').click()
  await page.locator('#ratevalue').fill('80')
  await page.locator('#language-button').click()
  await page.locator('#lang-it').click()
}

export async function comeBack(page: Page) {
  // Each sentence once, and a new greeting.
  await expect(spoken(page)).toHaveText(['Green ones', /^Hello Ada!/, 'I like frogs', /^Hello Ada!/])
  await page.locator('#combo-box').selectOption('I like frogs')
  await expect(page.locator('#userText')).toHaveValue('I like frogs')

  await page.locator('#face-button').click()
  await expect(page.locator('#eyevalue')).toHaveValue('3')
  await expect(page.locator('#glasses')).toHaveAttribute('aria-pressed', 'true')
  await page.locator('#speech-button').click()
  await expect(page.locator('#ratevalue')).toHaveValue('80')
  await page.locator('#language-button').click()
  await expect(page.locator('#lang-it')).toHaveAttribute('aria-pressed', 'true')
}

const listForFingers = (list: Element) => getComputedStyle(list, '::picker(select)').appearance
