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
  const zoom = () => page.evaluate(() => visualViewport!.scale)
  await moveTwoFingers(page, 50, 200)
  await expect.poll(zoom).toBeGreaterThan(1)
  await moveTwoFingers(page, 200, 10)
  await expect.poll(zoom).toBe(1)
}

/** Over the blocks, where the editor would keep both fingers to itself. */
async function moveTwoFingers(page: Page, from: number, to: number) {
  const touch = await page.context().newCDPSession(page)
  const put = (type: 'touchStart' | 'touchMove', apart: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [-apart, apart].map((way, id) => ({ x: 600, y: 400 + way, id })),
    })
  await put('touchStart', from)
  for (let step = 1; step <= 15; step++) await put('touchMove', from + ((to - from) * step) / 15)
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}
