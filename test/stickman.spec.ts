import type { Page } from '@playwright/test'
import { child, seat } from './child.ts'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const frames = (page: Page) => page.locator('#timeline .frame')

/** Stops, and tells how many frames each figure has in the journal. */
async function kept(page: Page): Promise<number[]> {
  await page.locator('#stop-button').click()
  await page.waitForURL((address) => !address.pathname.includes('/activities/'))
  return page.evaluate(async () => {
    const finished = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)))
    const database = await finished(indexedDB.open('vorla_filestore'))
    const records = await finished(
      database.transaction('vorla_filestore').objectStore('vorla_filestore').getAll(),
    )
    const { deltaFrames } = JSON.parse(records[0].text) as { deltaFrames: Record<string, unknown[]> }
    return Object.values(deltaFrames)
      .map((steps) => steps.length + 1)
      .sort()
  })
}

test('three children pose their own figures; one comes late, the host leaves, and no frame is lost', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Stickman', room)
  const ada = first.page
  await ada.click('#add-button')
  const id = await share(first)

  const { page: bo } = await openFor('Bo', 'Stickman', room, id)
  await expect(bo.locator('#canvas-loading-spinner')).toBeHidden()
  await expect(frames(bo)).toHaveCount(0) // they are Ada's
  await bo.click('#addStickman-button')
  await Promise.all([ada.click('#add-button'), bo.click('#add-button')])
  await bo.click('#template-button')
  await bo.click('#run-button')
  await expect(frames(bo)).toHaveCount(8)

  // What the host knows of Bo's figures is older than what he does while Cy arrives.
  const arrival = openFor('Cy', 'Stickman', room, id)
  await bo.click('#add-button')
  await bo.locator('.delete-frame').first().click()
  await bo.click('#add-button')
  const { page: cy } = await arrival
  await expect(cy.locator('#canvas-loading-spinner')).toBeHidden()
  await expect(frames(bo)).toHaveCount(9)

  await expect(ada.locator('#minus-button')).toBeEnabled()
  await ada.close()
  await cy.click('#addStickman-button')
  const { page: dot } = await openFor('Dot', 'Stickman', room, id)
  await expect(dot.locator('#canvas-loading-spinner')).toBeHidden()
  for (const page of [bo, cy, dot]) expect(await kept(page)).toEqual([1, 2, 3, 9])
})

test('who comes while the host’s line hangs gets the frames that were made meanwhile', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const room = { browser, address, presence: classroom.presencePort }
  const ada = await openFor('Ada', 'Stickman', { ...room, presence: line.port, clocks: true })
  const id = await share(ada)
  const { page: bo } = await openFor('Bo', 'Stickman', room, id)
  await expect(bo.locator('#canvas-loading-spinner')).toBeHidden()
  await bo.click('#addStickman-button')

  // Her page greets Cy a moment after it has heard of her: that moment comes when the line hangs.
  await ada.page.clock.pauseAt(Date.now() + 60_000)
  const { page: cy } = await openFor('Cy', 'Stickman', room, id)
  await expect(ada.page.locator('#users-list')).toContainText('Cy')
  const goOn = line.hold()
  await ada.page.clock.runFor(1000)
  await bo.click('#add-button')
  await expect(frames(bo)).toHaveCount(2)
  goOn()
  await expect(cy.locator('#canvas-loading-spinner')).toBeHidden()
  for (const page of [cy, bo]) expect(await kept(page)).toEqual([1, 2])
  line.close()
})

test('an animation becomes a film, and the film becomes a figure', async ({ page }) => {
  await seat(page, child('Ada'))
  await page.goto('/activities/Stickman.activity/index.html?aid=1&a=org.kestwold.Stickman&n=Stickman')
  await page.click('#add-button')
  await page.click('#export-button')
  await expect(page.getByRole('status')).toContainText('in the journal')

  await page.click('#import-button')
  await page.getByText('Video by Ada').click()
  await page.getByRole('button', { name: 'Take this figure' }).click({ timeout: 60_000 })
  await expect(page.getByRole('status')).toContainText('A figure has come out of your film!')
  await expect(page.locator('#minus-button')).toBeEnabled()
})
