import { expect, type Page } from '@playwright/test'

const world = (page: Page) => page.locator('#viewport')

export async function play(page: Page) {
  await page.mouse.click(200, 200)
  await page.locator('#box-button').click()
  await page.mouse.move(500, 200)
  await page.mouse.down()
  await page.mouse.move(560, 260, { steps: 4 })
  await page.mouse.up()
  await page.locator('#pen-button').click()
  await page.mouse.move(700, 300)
  await page.mouse.down()
  for (const [x, y] of [
    [700, 400],
    [800, 400],
    [800, 300],
    [750, 230],
    [700, 300],
  ] as const)
    await page.mouse.move(x, y, { steps: 4 })
  await page.mouse.up()
  await expect(world(page)).toHaveAccessibleName('Shapes: 3')
  await page.locator('#water-button').click()
}

export async function comeBack(page: Page) {
  await expect(world(page)).toHaveAccessibleName('Shapes: 3')
  await expect(page.locator('#water-button')).toHaveClass(/active/)
}
