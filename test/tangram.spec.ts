import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

/** The silhouette on the table. */
const figure = (page: Page) => page.locator('.target .shape').getAttribute('d')
const restart = (page: Page) => page.locator('#result-screen .btn-restart')

async function timeIsUp(page: Page) {
  await page.clock.runFor(120_000)
  await expect(page.locator('#result-screen')).toBeVisible()
}

test('three children lay the same figures; one comes late, and the next one begins when the host has left', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort, clocks: true }
  const ada = await openFor('Ada', 'Tangram', room)
  const id = await share(ada)
  await expect(ada.page.locator('.clock')).toHaveText(/0[12]:/)
  const first = await figure(ada.page)
  await ada.page.click('.btn-pass')
  await expect.poll(() => figure(ada.page)).not.toBe(first)

  const bo = await openFor('Bo', 'Tangram', room, id)
  await expect.poll(() => figure(bo.page)).toBe(first)
  await expect(bo.page.locator('#timer-button')).toBeDisabled()

  await timeIsUp(ada.page)
  const cy = await openFor('Cy', 'Tangram', room, id)
  await expect.poll(() => figure(cy.page)).toBe(first)

  await ada.page.close()
  await timeIsUp(bo.page)
  await expect(restart(bo.page)).toBeDisabled()
  await timeIsUp(cy.page)
  await expect(restart(cy.page)).toHaveCount(0)

  await restart(bo.page).click()
  await expect(cy.page.locator('.target')).toBeVisible()
  expect(await figure(cy.page)).toBe(await figure(bo.page))
})
