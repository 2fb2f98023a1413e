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
}
