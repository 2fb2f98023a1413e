/*
 * Plays a short game in the browser until a score of 400 stands there, and checks after coming
 * back that it is still the best.
 */
import { expect, type Page } from '@playwright/test'

const best = (page: Page) => page.locator('#best')

/** On a board of twelve columns, three lying lines fill a row. */
export async function play(page: Page) {
  const size = page.viewportSize()!
  await page.setViewportSize({ width: 280, height: 300 })
  // The activity counts its columns only while loading, so the new size needs a reload.
  await page.reload()
  await expect(page.locator('#start')).toBeFocused()
  await page.evaluate(() => (Math.random = () => 0)) // only lines come
  await page.locator('#start').press('Enter')
  await expect(page.locator('#play-button')).toHaveClass(/active/)

  for (const way of [Array(4).fill('ArrowLeft'), [], Array(4).fill('ArrowRight')]) {
    // The first key turns the line so that it lies.
    for (const key of ['ArrowUp', ...way]) await page.keyboard.press(key)
    await fallen(page)
  }
  await expect(best(page)).toHaveText('400')
  await page.locator('#play-button').click()
  await expect(page.locator('#play-button')).not.toHaveClass(/active/)
  await page.setViewportSize(size)
}

async function fallen(page: Page) {
  // Held well beyond the 200 milliseconds after which a key repeats.
  await page.keyboard.down('ArrowDown')
  await page.waitForTimeout(1200)
  await page.keyboard.up('ArrowDown')
}

export async function comeBack(page: Page) {
  await page.locator('#start').click()
  await expect(best(page)).toHaveText('400')
}
