import type { Page } from '@playwright/test'
import { closeTour, expect, test } from './pages.ts'

test.use({ program: false })

const signUp = (page: Page, name: string) =>
  page.evaluate(async (name) => {
    const { user } = window.tembrolin.modules
    await user.signup(location.origin, name, 'abcd', { stroke: '#005FE4', fill: '#FF2B34' })
  }, name)

async function logIn(page: Page, name: string) {
  await page.evaluate((name) => window.tembrolin.modules.user.login(location.origin, name, 'abcd'), name)
  await page.reload()
  await expect(page).toHaveTitle(`${name} - Tembrolin`)
}

const texts = (page: Page) =>
  page.evaluate(async () => {
    const { journal } = window.tembrolin.modules
    await journal.synchronize()
    return JSON.stringify(await Promise.all(journal.get().map((entry) => journal.loadEntry(entry))))
  })

test('a child logs off, and nobody finds in another tab or in his journal what she has left open', async ({
  page,
  context,
  classroom,
}) => {
  await page.goto(classroom.url)
  await expect(page.locator('#login-icon')).toBeVisible()
  await signUp(page, 'Ada')
  await signUp(page, 'Ben')
  await logIn(page, 'Ada')
  const [home, sheet] = [await context.newPage(), await context.newPage()]
  await home.goto(classroom.url)
  await expect(home).toHaveTitle('Ada - Tembrolin')
  await sheet.goto(`${classroom.url}/activities/Write.activity/index.html?a=org.brenmoor.Write&n=Write`)
  await expect(sheet.locator('#editor')).toContainText('Ada')
  await sheet.keyboard.type('My secret')

  const saved = sheet.waitForEvent('console', (message) => message.text() === 'write done.')
  await page.evaluate(() => void window.tembrolin.restart())
  await expect(page.locator('#login-icon')).toBeVisible()
  await expect(home.locator('#login-icon')).toBeVisible()
  await closeTour(page)
  await page.click('#login-icon')
  await page.fill('#namebox', 'Ben')
  // A busy browser tells the new page late of it.
  await page.evaluate(() => window.dispatchEvent(new StorageEvent('storage', { key: 'vorla_settings' })))
  // Her session may only have ended.
  await expect(sheet.locator('#editor')).toContainText('My secret')
  await saved
  await sheet.reload() // as browsers do with a tab that has lain in the background
  await expect(sheet.locator('#editor')).toContainText('My secret')

  await expect(page.locator('#namebox')).toHaveValue('Ben')
  await logIn(page, 'Ben')
  await expect(sheet).toHaveTitle('Ben - Tembrolin')
  expect(await texts(page)).toBe('[]')
  await logIn(page, 'Ada')
  expect(await texts(page)).toContain('My secret')
})

test('a child logs off, and another tab that had not found her server forgets her too', async ({
  page,
  context,
  classroom,
}) => {
  await page.goto(classroom.url)
  await expect(page.locator('#login-icon')).toBeVisible()
  await signUp(page, 'Ada')
  await logIn(page, 'Ada')
  const other = await context.newPage()
  await other.route('**/api/v1/users/*', (route) => route.abort())
  await other.goto(classroom.url)
  await expect(other.locator('#login-icon')).toBeVisible()
  await expect(other).toHaveTitle('Ada - Tembrolin')
  await page.evaluate(() => void window.tembrolin.restart())
  await expect(other).toHaveTitle('Tembrolin')
})
