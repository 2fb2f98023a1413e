import { expect, test } from './pages.ts'

test('a password is pressed, typed, and mended in its middle', async ({ page }) => {
  await page.goto('/sandbox.html')
  const field = page.locator('#passbox input')
  const group = (place: number) => page.locator('.emoji-groups button').nth(place)
  const emoji = (letter: string) => page.locator('.emoji').filter({ hasText: letter })

  await emoji('d').click()
  await group(1).click()
  await emoji('s').click()
  await page.keyboard.press('w')
  await page.keyboard.press('Shift')
  await page.keyboard.press('Z')
  await expect(field).toHaveValue('🐴😢🍇')

  // The second picture takes the places 2 and 3 of the text.
  await field.evaluate((input: HTMLInputElement) => input.setSelectionRange(2, 4))
  await page.keyboard.press('a')
  await expect(field).toHaveValue('🐴🐶🍇')
  await page.keyboard.press('Backspace')
  await expect(field).toHaveValue('🐴🐶')
  await page.keyboard.press('Control+a')
  await page.keyboard.press('Backspace')
  await expect(field).toHaveValue('')

  await group(2).click()
  await group(2).click()
  await expect(group(1)).toHaveText('⚽')
  await expect(group(1)).toHaveAttribute('aria-pressed', 'true')
})

test('a popup opens where the pointer rests, and stays as long as the pointer is on it', async ({ page }) => {
  await page.goto('/sandbox.html')
  await page.getByRole('button', { name: 'Write' }).hover()
  const popup = page.locator('.popup')
  await expect(popup).toContainText('Write Activity')
  const { x, width } = (await popup.boundingBox())!
  expect(x + width).toBeLessThanOrEqual(1280 - 5)
  await popup.getByText('item2').hover()
  await page.waitForTimeout(1200)
  await expect(popup).toBeVisible()
  await page.mouse.move(1000, 5)
  await expect(popup).toHaveCount(0)

  await page.getByRole('button', { name: 'Star' }).last().focus()
  await page.keyboard.press('ContextMenu')
  await expect(popup).toContainText('Star Activity')
  await expect(popup.locator('.popup-title')).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(popup).toHaveCount(0)
})
