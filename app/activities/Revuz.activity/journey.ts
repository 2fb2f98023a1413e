import { expect, type Page } from '@playwright/test'

/** The player comes from elsewhere; this one only tells what it was asked for. */
const standIn = `export const run = (image, canvas, options) => Object.assign(window, { asked: { image, canvas, ...options } })`
let player = ''

export const prepare = (page: Page) =>
  page.route('**/Revuz.activity/player.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: player }),
  )

export async function visit(page: Page) {
  await page.getByRole('button', { name: 'Back' }).dblclick()
  player = standIn
  await page.locator('.listview_activity[id="org.kestwold.Revuz"]').click()
  const asked = await page.waitForFunction(() => (window as unknown as { asked: { onQuit(): void } }).asked)
  expect(await asked.evaluate((options) => JSON.stringify(options))).toContain('/resources/revuz.image')
  await asked.evaluate(({ onQuit }) => onQuit())
  await expect(page.locator('.listview_activity').first()).toBeVisible()
}
