import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

test('on a phone stop and help stay in reach, and an arrow leads to the other buttons', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 })
  await seat(page, child('Ada', { language: 'fr' }))
  await page.goto('/activities/Write.activity/index.html?aid=1&a=org.kestwold.Write&n=Write')
  const always = { Arrêter: '#stop-button', Aide: '#help-button', 'Mon activité': '#activity-button' }
  const stay = async () => {
    for (const [title, button] of Object.entries(always)) {
      await expect(page.locator(button)).toHaveAttribute('title', title)
      await expect(page.locator(button)).toBeInViewport({ ratio: 1 })
    }
  }
  await stay()

  const [back, forward] = [page.locator('.toolbar-more.back'), page.locator('.toolbar-more.forward')]
  await expect(back).toBeHidden()
  await expect(async () => {
    await forward.click({ timeout: 500 }).catch(() => {})
    await expect(forward).toBeHidden({ timeout: 500 })
  }).toPass()
  await expect(back).toBeVisible()
  await page.locator('#edit-paste').click({ trial: true })
  await stay()
})

test('a page that was open during an upgrade says what to do when a part is missing', async ({ page }) => {
  await page.route('**/assets/{tour,journalchooser}-*.js', (route) => route.fulfill({ status: 404 }))
  await seat(page, child('Ada'))
  await page.goto('/activities/Write.activity/index.html?aid=1&a=org.kestwold.Write&n=Write')
  for (const button of ['#help-button', '#insert-picture']) {
    await page.click(button)
    const notice = page.getByRole('status').getByText('Press “Stop”')
    await expect(notice).toBeVisible()
    await expect(notice).toHaveCount(0)
  }
})

test('who leaves while something still loads is not told that it is missing', async ({ page }) => {
  const home = /\d\/index\.html$/
  // As Firefox does.
  await page.route('**/assets/tour-*.js', async (route) => {
    await page.waitForRequest(home)
    await route.abort()
  })
  await page.route(home, async (route) => {
    await page.waitForTimeout(1000)
    await route.continue()
  })
  await page.addInitScript(() =>
    addEventListener(
      'pagehide',
      () => (sessionStorage['last'] = document.querySelectorAll('.notice').length),
    ),
  )
  await seat(page, child('Ada'))
  await page.goto('/activities/Write.activity/index.html?aid=1&a=org.kestwold.Write&n=Write')
  await page.click('#help-button')
  await page.click('#stop-button')
  await page.waitForURL(home)
  expect(await page.evaluate(() => sessionStorage['last'])).toBe('0')
})

test.describe('in a browser', () => {
  test.use({ program: false })

  test('while the server is away nobody is told to leave', async ({ page, context }) => {
    await seat(page, child('Ada'))
    await page.goto('/activities/Write.activity/index.html?aid=1&a=org.kestwold.Write&n=Write')
    await expect(page.locator('.ql-editor')).toBeVisible()
    await context.setOffline(true)
    for (let press = 0; press < 3; press++) await page.click('#help-button')
    await expect(page.locator('.notice')).toHaveText([
      'The server doesn’t answer right now. Your work is safe.',
    ])
  })
})
