import { expect, type Page } from '@playwright/test'

const board = (page: Page) => page.locator('#cy')

export async function play(page: Page) {
  await expect(page.locator('#textvalue')).toHaveValue('My note')
  await page.keyboard.type('Par')
  const height = async () => (await page.locator('#textvalue').boundingBox())?.y
  const before = await height()
  await page.setViewportSize({ width: 1280, height: 400 }) // the keyboard of a tablet comes up
  await expect.poll(height).toBeLessThan(before!)
  await page.keyboard.type('is')
  await page.setViewportSize({ width: 1280, height: 800 })
  await expect.poll(height).toBe(before)
  await board(page).click({ position: { x: 150, y: 200 } })
  await page.keyboard.type('Rome')
  await page.locator('#color-button').click()
  await page.locator('.palette-open .colorpalette-swatch').nth(2).click()
  await page.locator('#undo-button').click() // the text, written after the colour
  await expect(board(page)).toHaveAccessibleName('Paris, My note')
  await page.locator('#redo-button').click()

  await page.locator('#background-image-button').click()
  await page.locator('#background-color-button').click()
  await page.getByRole('button', { name: 'Light blue' }).click()
  await expect(page.locator('#canvas')).toHaveCSS('background-color', 'rgb(0, 160, 255)')
  await board(page).click({ position: { x: 150, y: 200 } })
  await page.keyboard.type('!') // and stops without another press
}

export async function comeBack(page: Page) {
  await expect(board(page)).toHaveAccessibleName('Paris, Rome!')
  await expect(page.locator('#canvas')).toHaveCSS('background-color', 'rgb(0, 160, 255)')
}
