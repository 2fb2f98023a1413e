import config from '../playwright.config.ts'
import { expect, test } from './pages.ts'

const { launchOptions } = config.use!
test.use({ launchOptions: { ...launchOptions, args: ['--disable-3d-apis'] } })

test('a computer without 3-D graphics says so, and stop leads home', async ({ page }) => {
  for (const name of ['3RIzedor', 'RedizArez', 'Scratch', 'Planets']) {
    await page.goto(`/activities/${name}.activity/index.html?aid=1`)
    if (name === 'Planets') {
      await page.getByRole('button', { name: 'Saturn' }).click()
      await expect(page.locator('#Moons')).toContainText('274')
    }
    await expect(page.locator('.no-solids')).toHaveText(
      'This computer can’t show this: it has no 3-D graphics.',
    )
    await page.click('#stop-button')
    await page.waitForURL('/index.html')
  }
})
