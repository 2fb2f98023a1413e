import { expect, type Page } from '@playwright/test'

/** Where each hand is held, as a part of the face's radius. */
const rings = { seconds: 0.57, minutes: 0.36, hours: 0.2 }

export async function play(page: Page) {
  await page.locator('#global-time-button').click()
  await page.locator('#world-palette button', { hasText: 'Dubai' }).click()
  await expect(page.locator('#text-time')).toHaveText('Dubai (UTC+4)')

  await page.locator('#set-timeGame-button').click()
  const target = (await page.locator('#text-time').textContent())!.match(/\d+/g)!.map(Number)
  const [hours = 0, minutes = 0, seconds = 0] = target
  await turn(page, rings.seconds, 0, seconds * 6)
  await turn(page, rings.minutes, seconds / 10, minutes * 6)
  await turn(page, rings.hours, minutes / 2, (hours % 12) * 30)
  await expect(page.locator('.smiley')).toBeVisible()
}

export async function comeBack(page: Page) {
  await expect(page.locator('.smiley')).toBeVisible()
  await expect(page.locator('#text-time')).toContainText('??')
  await page.locator('#set-timeGame-button').click()
  await expect(page.locator('#text-time')).toHaveText('Dubai (UTC+4)')
}

/** Takes the hand at one angle and lets it go at another, in degrees. */
async function turn(page: Page, ring: number, from: number, to: number) {
  const { x, y, width, height } = (await page.locator('#clock-canvas').boundingBox())!
  const radius = 0.48 * Math.min(width, height)
  const move = (degrees: number, distance: number) => {
    const angle = (degrees * Math.PI) / 180
    const [right, up] = [Math.sin(angle), Math.cos(angle)].map((part) => part * distance * radius)
    return page.mouse.move(x + width / 2 + right!, y + height / 2 - up!)
  }
  await move(from, ring)
  await page.mouse.down()
  for (let step = 1; step <= 8; step++) await move(from + ((to + 3 - from) * step) / 8, 0.9)
  await page.mouse.up()
}
