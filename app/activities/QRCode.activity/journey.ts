/*
 * Makes QR codes in a browser, tries the camera, and later checks that the last code and the
 * earlier texts are restored.
 */
import { expect, type Page } from '@playwright/test'

/**
 * The picture's alternative text holds the encoded text, so the tests can read that instead of
 * decoding the image.
 */
const code = (page: Page) => page.locator('#qr-code img')

export async function play(page: Page) {
  const text = page.locator('#user-text')
  await expect(code(page)).toHaveAttribute('alt', await text.inputValue())
  await text.fill('A secret')
  await text.press('Enter')
  await text.fill('abc')
  await page.locator('#generate-button').click()
  await expect(code(page)).toHaveAttribute('alt', 'abc')
  await page.locator('#qrtextdropdown').selectOption('A secret')
  await expect(code(page)).toHaveAttribute('alt', 'A secret')

  // The camera sees no code; what stood there comes back.
  await page.locator('#photo-button').click()
  await expect(page.locator('#video-stream')).toBeVisible()
  await page.locator('#photo-button').click()
  await expect(code(page)).toBeVisible()
  await expect(text).toHaveValue('A secret')
  await page.locator('#png-button').click()
  await expect(page.locator('.notice')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(code(page)).toHaveAttribute('alt', 'A secret')
  const texts = await page.locator('#qrtextdropdown option').allTextContents()
  // Choosing 'A secret' again didn't move it to the front: 'abc', entered last, still leads. Older
  // entries may follow, so only two are compared.
  expect(texts.slice(0, 2)).toEqual(['abc', 'A secret'])
}
