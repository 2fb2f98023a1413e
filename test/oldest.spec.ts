import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

test('an older tablet, which can’t reckon with colours, shows the buttons in the child’s own', async ({
  page,
}) => {
  await page.route('**/*.css', async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replace(/\b(ok)?lch\(from /g, 'unknown(')
    await route.fulfill({ response, body })
  })
  await seat(page, child('Ada', { view: 1 }))
  await page.goto('/')
  await page.locator('.listview_activity[id="org.kestwold.Stopwatch"]').click()
  await expect(page.locator('.start').first()).toHaveCSS('background-color', 'rgb(0, 95, 228)')
  await expect(page.locator('html')).toHaveCSS('--on-accent', '#fff')
})
