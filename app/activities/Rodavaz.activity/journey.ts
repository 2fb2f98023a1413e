/*
 * Plays one move in a real page and judges it by counting blocks. `play` has to run before
 * `comeBack`, which expects the count that `play` left in `left`.
 */
import { expect, type Page } from '@playwright/test'

const blocks = (page: Page) => page.locator('.block')
const chosen = (page: Page) => page.locator('.chosen')
let left = 0

/** Takes the first group that she finds. */
export async function play(page: Page) {
  await page.keyboard.press('2')
  await expect(page.locator('#medium')).toHaveClass(/active/)
  const all = await blocks(page).count()
  for (const block of await blocks(page).all()) {
    await block.hover()
    // Hovering marks nothing where fewer than three touch, so this stops at the first playable
    // block.
    if ((await chosen(page).count()) > 0) break
  }
  // Counted before the press, while the group is still there.
  left = all - (await chosen(page).count())
  await page.mouse.down()
  await page.mouse.up()
  await expect(blocks(page)).toHaveCount(left)

  await page.locator('#undo').click()
  await expect(blocks(page)).toHaveCount(all)
  await page.keyboard.press('PageDown')
  await expect(blocks(page)).toHaveCount(left)
}

export async function comeBack(page: Page) {
  await expect(blocks(page)).toHaveCount(left)
  await page.locator('#undo').click()
  await expect(blocks(page)).not.toHaveCount(left)
  await page.locator('#redo').click()
}
