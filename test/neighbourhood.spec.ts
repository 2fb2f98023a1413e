import type { Page } from '@playwright/test'
import { enter, expect, test } from './pages.ts'

const meet = (page: Page) => page.getByRole('button', { name: 'Neighborhood' }).click()

test('two children find each other, and one joins what the other shares', async ({
  page: ada,
  browser,
  userAgent,
  baseURL,
  classroom,
}) => {
  const ben = await browser.newPage({ userAgent, baseURL })
  await enter(ada, 'Ada', classroom.url)
  await enter(ben, 'Ben', classroom.url)
  await meet(ada)
  await meet(ben)
  await expect(ada.getByRole('button', { name: 'Ben' })).toBeVisible()

  await ada.evaluate(() =>
    window.tembrolin.modules.presence.createSharedActivity('org.tembrolin.PlainTemplate'),
  )
  const shared = ben.getByRole('button', { name: 'My Activity' })
  await expect(shared).toBeVisible()
  await ben.getByRole('textbox').fill('ada')
  await expect(ben.getByRole('button', { name: 'Ada' })).not.toHaveClass(/disable/)
  await expect(shared).toHaveClass(/disable/)
  await ben.getByRole('textbox').fill('')
  await shared.click()
  await ben.waitForURL(/a=org.tembrolin.PlainTemplate&n=My%20Activity&s=[\w-]+$/)
  await ben.close()
  await expect(ada.getByRole('button', { name: 'Ben' })).toHaveCount(0)
})

test('without a server the neighbourhood shows the way to one', async ({ page }) => {
  await enter(page, 'Ada')
  await meet(page)
  await page.getByRole('button', { name: 'My settings' }).click()
  await expect(page.getByRole('dialog')).toBeVisible()
})
