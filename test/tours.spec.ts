import type { Page } from '@playwright/test'
import { enter, expect, test } from './pages.ts'

/** Follows a tour to its end. Returns the ids of what it showed; each bubble stands beside it, whole. */
async function follow(page: Page): Promise<string[]> {
  const bubble = page.locator('.customTooltip')
  const heading = bubble.locator('.driver-popover-title')
  const shown: string[] = []
  await expect(bubble).toBeVisible()
  while (await bubble.isVisible()) {
    const title = await heading.textContent()
    await expect(async () => {
      const [id, isBeside] = await page.evaluate(() => {
        const { left, right, top, bottom } = document.querySelector('.customTooltip')!.getBoundingClientRect()
        const element = document.querySelector('.driver-active-element:not(#driver-dummy-element)')
        const isWhole = left >= 0 && top >= 0 && right <= innerWidth && bottom <= innerHeight
        if (!element) return ['', isWhole] as const
        const on = element.getBoundingClientRect()
        const isApart = on.right <= left || right <= on.left || on.bottom <= top || bottom <= on.top
        return [element.id, isWhole && isApart] as const
      })
      expect(isBeside, title!).toBe(true)
      shown.push(id)
    }).toPass()
    await bubble.locator('.driver-popover-next-btn').click()
    await expect(heading.filter({ hasText: title! })).toHaveCount(0)
  }
  return shown
}

const help = (page: Page) => page.getByRole('button', { name: 'Show me around' })

test('a new child is shown how to begin, and then her home', async ({ page }) => {
  await page.goto('/')
  expect(await follow(page)).toEqual(['', 'newuser-icon', 'login-icon', 'help-icon', 'stop-icon'])
  await page.click('#newuser-icon')
  await help(page).click()
  expect(await follow(page)).toEqual(['namebox', 'previous', 'next'])
  await page.fill('#namebox', 'Ada')
  await page.click('#next-btn')
  await page.click('#next-btn')
  const home = await follow(page)
  expect(home).toEqual(expect.arrayContaining(['buddy', 'journal-btn', 'toolbar-offline-btn']))
  expect(home).not.toContain('assignment-icon')
  // Nothing that came with the tour changes the look of the page: the views stay at the far end.
  expect((await page.locator('#view_list_button').boundingBox())!.x).toBeGreaterThan(1200)
})

test('in the journal, the tour shows what the child has there', async ({ page, classroom }) => {
  await enter(page, 'Ada', classroom.url)
  await page.click('#journal-btn')
  await expect(page.locator('#view_list_button')).toBeHidden() // the toolbar of before
  await help(page).click()
  expect(await follow(page)).not.toContain('timeitem')
  const dueDate = Date.now() + 86_400_000
  classroom.handOut({ title: 'Our town', activity: 'org.kestwold.Write', instructions: 'Write!', dueDate })
  await page.reload()
  await page.locator('.assgn-submit').waitFor()
  await help(page).click()
  const shown = await follow(page)
  expect(shown).toEqual(expect.arrayContaining(['timeitem', 'assgn-submit-0', 'cloudallbutton']))
  expect(shown).toHaveLength(20)
})

test('a tour opens the palette that it shows, and closes it again', async ({ page }) => {
  await page.goto('/activities/Measure.activity/index.html?n=Measure')
  await expect(page).toHaveTitle(/ - Tembrolin$/)
  await page.click('#help-button')
  const next = page.locator('.driver-popover-next-btn')
  const slider = page.locator('#zoomSlider')
  await next.click()
  await expect(slider).toBeHidden()
  await next.click()
  await expect(slider).toBeVisible()
  await next.click()
  await expect(slider).toBeHidden()
  await next.click()
  await expect(page.locator('#ampSlider')).toBeVisible()
  await page.click('.driver-popover-close-btn')
  await expect(page.locator('#ampSlider')).toBeHidden()
})
