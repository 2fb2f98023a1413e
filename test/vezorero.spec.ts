import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

const target = (page: Page) => page.locator('#target-number')
const numbers = (page: Page) => page.locator('.list-numbers').innerText()
const restart = (page: Page) => page.locator('#btn-again')

const ranks = (page: Page) =>
  page
    .locator('.leaderboard-body .leaderboard-row')
    .evaluateAll((rows) =>
      rows.map((row) => [...row.children].map((cell) => cell.textContent?.trim() || '⏳').join(' ')),
    )

async function timeIsUp(page: Page) {
  await page.clock.runFor(120_000)
  await page.click('#btn-rankings')
}

test('three children play the same questions; one comes late, and the next one begins when the host has left', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort, clocks: true }
  const ada = await openFor('Ada', 'VezoRero', room)
  await ada.page.click('#level-button')
  await ada.page.click('#medium-button')
  const id = await share(ada)
  await expect(ada.page.locator('.clock')).toHaveText(/0[12]:/)
  const first = await numbers(ada.page)
  await ada.page.click('#btn-pass')

  const bo = await openFor('Bo', 'VezoRero', room, id)
  await expect(target(bo.page)).toBeVisible()
  expect(await numbers(bo.page)).toBe(first)
  await expect(bo.page.locator('#hint-button')).toBeDisabled()

  await timeIsUp(ada.page)
  const cy = await openFor('Cy', 'VezoRero', room, id)
  await expect(target(cy.page)).toBeVisible()
  expect(await numbers(cy.page)).toBe(first)
  await expect.poll(() => ranks(ada.page)).toEqual(['1 Ada 0', '2 Bo ⏳', '3 Cy ⏳'])

  await ada.page.close()
  await timeIsUp(bo.page)
  await bo.page.click('#back-button')
  await expect(restart(bo.page)).toBeDisabled()
  await timeIsUp(cy.page)
  await cy.page.click('#back-button')
  await expect(restart(cy.page)).toHaveCount(0)

  await restart(bo.page).click()
  await expect(target(cy.page)).toBeVisible()
  expect(await numbers(cy.page)).toBe(await numbers(bo.page))
})
