import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  // The second press of a double one lands on the drawing that opens, and colours nothing there.
  await page.getByRole('button', { name: 'Drawing 12', exact: true }).dblclick()
  const triangles = page.locator('.easel path')
  const { x, y, width, height } = (await page.locator('.easel .drawing').boundingBox())!
  // One quick stroke through the middle of the first row of cells: it touches four triangles in each.
  await page.mouse.move(x + 2, y + height * 0.08)
  await page.mouse.down()
  await page.mouse.move(x + width - 2, y + height * 0.08)
  await page.mouse.up()
  await expect(triangles.and(page.locator('[fill="#ff0000"]'))).toHaveCount(24)
}

export async function comeBack(page: Page) {
  await expect(page.locator('.easel [fill="#ff0000"]')).toHaveCount(24)
  await page.locator('#back-button').click()
  await expect(page.locator('.gallery [aria-current]')).toHaveAccessibleName('Drawing 12')
}
