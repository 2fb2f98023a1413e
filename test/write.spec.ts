import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

/** The lines of a sheet, without the empty ones at its end. */
const text = async (page: Page) => (await page.locator('#editor p').allTextContents()).join('\n').trimEnd()

/** Puts the cursor at the end of a line. */
async function goTo(page: Page, line: string) {
  await page.locator('#editor p', { hasText: line }).first().click()
  await page.keyboard.press('End')
}

test('children write in one document at the same time, one comes late, the first one leaves', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Write', room)
  const ada = first.page
  await ada.locator('#editor img').waitFor()
  await ada.keyboard.press('Control+A')
  await ada.keyboard.type('one\ntwo\nthree')
  const id = await share(first)

  const { page: bo } = await openFor('Bo', 'Write', room, id)
  await expect(ada.getByRole('status').last()).toContainText('Bo is writing here now.')
  await expect.poll(() => text(bo)).toBe('one\ntwo\nthree')
  await expect(bo.locator('#edit-undo')).toBeHidden()

  await Promise.all([goTo(ada, 'one'), goTo(bo, 'three')])
  const [long, short] = ['The quick brown fox jumps', 'over the lazy dog']
  await Promise.all([
    ada.keyboard.type(` ${long}`, { delay: 3 }),
    bo.keyboard.type(` ${short}`, { delay: 4 }),
  ])
  const { page: cy } = await openFor('Cy', 'Write', room, id)
  await Promise.all([
    ada.keyboard.type('!!!', { delay: 3 }),
    bo.keyboard.press('Shift+Home').then(() => bo.keyboard.press('Control+I')),
  ])
  const together = `one ${long}!!!\ntwo\nthree ${short}`
  for (const page of [ada, bo, cy]) await expect.poll(() => text(page)).toBe(together)
  for (const page of [ada, cy]) await expect(page.locator('#editor em')).toHaveText(`three ${short}`)
  await expect(cy.locator('.ql-cursor-name')).toHaveText(['Ada', 'Bo'])

  await ada.click('#stop-button')
  await expect(bo.locator('#edit-undo')).toBeVisible()
  await expect(bo.locator('.ql-cursor-name')).toHaveText(['Cy'])
  const { page: di } = await openFor('Di', 'Write', room, id)
  await goTo(bo, 'two')
  await bo.keyboard.type(' and a half')
  for (const page of [bo, cy, di]) {
    await expect.poll(() => text(page)).toBe(together.replace('two', 'two and a half'))
  }
})
