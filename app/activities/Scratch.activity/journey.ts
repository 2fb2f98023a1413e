import { expect, type Page } from '@playwright/test'

/** The second one is the box from which the blocks are taken. */
const program = (page: Page) => page.locator('.blocklyBlockCanvas').first()

export async function play(page: Page) {
  await expect(page.locator('#coming')).toHaveCount(0, { timeout: 60_000 })
  const move = page.locator('.blocklyFlyout .blocklyDraggable', { hasText: 'move' }).first()
  await move.hover({ position: { x: 8, y: 20 } })
  await page.mouse.down()
  await page.mouse.move(450, 300, { steps: 5 })
  await page.mouse.up()
  await expect(program(page)).toContainText('move')
  await page.locator('.blocklySelected').click({ position: { x: 8, y: 20 } })
  await expect(page.getByLabel('x', { exact: true })).toHaveValue('10')
}

export async function comeBack(page: Page) {
  await expect(page.locator('#coming')).toHaveCount(0, { timeout: 60_000 })
  await expect(program(page)).toContainText('move')
  await expect(page.getByLabel('x', { exact: true })).toHaveValue('10')
}
