import type { Page } from '@playwright/test'
import { child, seat } from './child.ts'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

const text = (page: Page) => page.locator('.ql-editor')
const picture = (page: Page, number: number) => page.locator('.grid-image').nth(number - 1)

test('children tell one story, on the same page and on different ones; one comes late, the first one leaves', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Story', room)
  const ada = first.page
  await picture(ada, 2).click()
  await ada.keyboard.type('A shark')
  const id = await share(first)

  // Who joins sees what the first one sees.
  const { page: bo } = await openFor('Bo', 'Story', room, id)
  await expect(text(bo)).toHaveText('A shark')
  for (const page of [ada, bo]) {
    await expect(page.locator('#size-palette')).toBeDisabled()
    await expect(page.locator('#record')).toBeDisabled()
  }
  await bo.keyboard.press('Home')
  await Promise.all([
    ada.keyboard.type(' swims home.', { delay: 3 }),
    bo.keyboard.type('Long, long ago: ', { delay: 4 }),
  ])
  const both = 'Long, long ago: A shark swims home.'
  for (const page of [ada, bo]) await expect(text(page)).toHaveText(both)
  await expect(ada.locator('.ql-cursor-name')).toHaveText('Bo')

  await bo.click('#next-btn')
  const typing = bo.keyboard.type('Here is the end, and I am still writing it', { delay: 20 })
  const { page: cy } = await openFor('Cy', 'Story', room, id)
  await expect(text(cy)).toHaveText(both)
  await ada.keyboard.type(' Bye!')
  await typing
  await expect(text(bo)).toHaveText('Here is the end, and I am still writing it')
  await expect(text(cy)).toHaveText(`${both} Bye!`)

  await ada.click('#stop-button')
  await expect(cy.getByRole('status')).toContainText('Bo is the new host')
  await expect(text(cy)).toHaveText(`${both} Bye!`)
  const { page: di } = await openFor('Di', 'Story', room, id)
  await expect(text(di)).toHaveText('Here is the end, and I am still writing it')
  await cy.click('#next-btn')
  await cy.keyboard.type('!')
  for (const page of [bo, cy, di]) {
    await expect(text(page)).toHaveText('Here is the end, and I am still writing it!')
  }
  await di.click('#single-mode')
  await picture(di, 2).click()
  await expect(text(di)).toHaveText(`${both} Bye!`)
})

test('what a child says is kept when the page goes away in the middle of it', async ({ page }) => {
  await seat(page, child('Ada'))
  await page.goto('/activities/Story.activity/index.html?aid=1&a=org.kestwold.Story&n=Story')
  await page.locator('#record').click()
  await expect(page.locator('#record-start')).toBeVisible()
  await page.waitForTimeout(2500)

  await page.goto('/')
  await page.locator('#journal-btn').click()
  await page.locator('.journal-row .activity-icon').click()
  await page.locator('#play').click()
  await expect(page.locator('#stop-play')).toBeVisible()
  await expect(page.locator('#stop-play')).toBeHidden()
})
