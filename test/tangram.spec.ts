import type { Page } from '@playwright/test'
import { layFigure } from '../app/activities/Tangram.activity/journey.ts'
import { child, seat } from './child.ts'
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

test('a teacher makes a category and a figure in it, which can be laid', async ({ page, address }) => {
  await seat(page, child('Ada'))
  await page.goto(`${address}/activities/Tangram.activity/index.html?aid=1&a=org.kestwold.Tangram&n=Tangram`)
  await page.click('#view-button')
  await page.click('#create-category-button')
  await page.fill('[name=title]', 'Our pets')
  await page.keyboard.press('Enter')

  await page.click('.btn-add-puzzle')
  const indicator = page.locator('.valid-puzzle-indicator')
  await expect(indicator).toHaveClass(/valid$/)
  // Keys that are meant for the name leave the pieces alone.
  const pieces = page.locator('.stage svg')
  const before = await pieces.innerHTML()
  await page.locator('[name=tangram-name]').fill('')
  await page.keyboard.type('My Cat')
  await page.keyboard.press('Enter')
  expect(await pieces.innerHTML()).toBe(before)
  await page.click('#back-button')

  await page.click('#view-button')
  await page.locator('.tangram-card', { hasText: 'My Cat' }).click()
  await expect(page.locator('.target polygon')).toHaveCount(7)
  await layFigure(page)
  await expect(page.locator('.emoji-won-block')).toBeVisible()

  await page.click('#view-button')
  await page.locator('.dataset-list-bar-block .delete-btn').click()
  await page.locator('.may-go .remove').click()
  await expect(page.locator('.dataset-list-bar-block h1')).toHaveText('Animals')
})
