import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

async function choose(page: Page, palette: string, item: string) {
  await page.click(`#${palette}-button`)
  await page.click(`#${item}-button`)
}

test('three children see the tour and the questions of the first; when she leaves, the next one leads', async ({
  browser,
  address,
  classroom,
}) => {
  test.slow()
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'RedizArez', room)
  const ada = first.page
  await choose(ada, 'model', 'model-organs')
  const id = await share(first)
  await choose(ada, 'settings', 'tour')

  const { page: bo } = await openFor('Bo', 'RedizArez', room, id)
  await expect(bo.locator('#model-button')).toHaveAttribute('data-model', 'organs')
  await expect(bo.locator('#settings-button')).toHaveAttribute('data-mode', '1')
  await expect(bo.locator('#message')).not.toBeEmpty()
  await bo.click('#settings-button')
  await expect(bo.locator('#paint-button')).toBeDisabled()

  await choose(ada, 'settings', 'doctor')
  const question = ada.locator('#message')
  await expect(question).toHaveText(/^Find the/)
  const asked = await question.innerText()
  const { page: cy } = await openFor('Cy', 'RedizArez', room, id)
  for (const page of [bo, cy]) await expect(page.locator('#message')).toHaveText(asked)
  for (const page of [ada, bo, cy]) await expect(page.locator('#leaderboard tr')).toHaveCount(3)

  await ada.close()
  await expect(bo.locator('#paint-button')).toBeEnabled()
  await expect(cy.locator('#message')).toHaveText(asked)
  await bo.click('#paint-button')
  await expect(cy.locator('#settings-button')).toHaveAttribute('data-mode', '0')
})
