import { expect, type Page } from '@playwright/test'

const frames = (page: Page) => page.locator('#timeline .frame')
const board = (page: Page) => page.locator('#stickman-canvas').screenshot()
let posed: Buffer

/** Waves a hand in two frames, and lets somebody run beside it. */
export async function play(page: Page) {
  const { x, y, width, height } = (await page.locator('#stickman-canvas').boundingBox())!
  const hand = { x: x + width / 2 + 40, y: y + height / 2 - 20 }
  await expect(frames(page)).toHaveCount(1)
  await page.locator('#add-button').click()
  await page.mouse.move(hand.x, hand.y)
  await page.mouse.down()
  await page.mouse.move(hand.x + 60, hand.y - 60, { steps: 3 })
  await page.mouse.up()
  await page.locator('#template-button').click()
  await page.locator('#run-button').click()
  await expect(frames(page)).toHaveCount(8)
  await page.locator('#play-pause-button').click()
  await expect(frames(page).nth(2)).toHaveClass(/active/)
  await page.locator('#play-pause-button').click()

  await page.mouse.click(hand.x - 40, hand.y - 65)
  await expect(frames(page)).toHaveCount(2)
  posed = await board(page)
}

export async function comeBack(page: Page) {
  await expect.poll(async () => posed.equals(await board(page))).toBe(true)
}
