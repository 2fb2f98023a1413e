import { expect, type Page } from '@playwright/test'

export async function play(page: Page) {
  const boxes = page.locator('.record')
  await page.locator('#photo-button').click()
  await expect(boxes).toHaveCount(1, { timeout: 20_000 })
  for (const button of ['#audio-button', '#video-button']) {
    const before = await boxes.count()
    await page.locator(button).click()
    await expect(page.locator('#timer-start')).toHaveText('1s', { timeout: 20_000 })
    await page.locator('#loading-stop').click()
    await expect(boxes).toHaveCount(before + 1, { timeout: 20_000 })
  }
  await expect(page.locator('.record.video ~ .audio ~ .image')).toHaveAttribute('title', 'Image by Ada')

  await page.locator('.record.audio').click()
  await page.locator('.delbtn').click()
  await expect(boxes).toHaveCount(2)
}

export async function comeBack(page: Page) {
  await expect(page.locator('.record.video + .image')).toBeVisible()
  await expect(page.locator('.record')).toHaveCount(2)

  // The sound that she took off the page is still in her journal, and all of them can be looked at there.
  for (const [title, shown] of [
    ['Image by Ada', 'img'],
    ['Video by Ada', 'video'],
    ['Audio by Ada', 'audio'],
  ] as const) {
    await page.locator('#stop-button').click()
    await page.locator('.journal-row', { hasText: title }).locator('.activity-icon').click()
    await expect(page.locator(`#media ${shown}`)).toBeVisible()
    await expect(page.locator('#EmptyMessage')).toBeHidden()
    if (shown !== 'img')
      await expect.poll(() => page.locator(`#media ${shown}`).evaluate(lengthOf)).toBeLessThan(20)
  }
}

/** In seconds, once the player stands at the beginning. */
const lengthOf = (player: Element) => {
  const { currentTime, duration } = player as HTMLMediaElement
  return currentTime === 0 ? duration : Infinity
}
