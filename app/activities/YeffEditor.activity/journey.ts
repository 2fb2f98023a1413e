import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  const disc = page.getByRole('button', { name: 'Colors 8', exact: true })
  await disc.click()
  await page.locator('#save-button').click()
  const worn = await page.evaluate(() => JSON.parse(localStorage['vorla_settings']))
  expect(worn).toMatchObject({ color: 7, colorvalue: { stroke: expect.any(String) } })

  await disc.hover()
  await page.mouse.down()
  await page.mouse.move(40, 100, { steps: 3 })
  await page.mouse.up()
}

export async function comeBack(page: Page) {
  const disc = page.getByRole('button', { name: 'Colors 8', exact: true })
  await expect(disc).toHaveAttribute('aria-pressed', 'true')
  const { x, y, width, height } = (await disc.boundingBox())!
  expect([x + width / 2, y + height / 2].map(Math.round)).toEqual([40, 100])
}
