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
