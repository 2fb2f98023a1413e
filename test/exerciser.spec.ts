import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

const cards = (page: Page) => page.locator('.card')
const card = (page: Page, title: string) => cards(page).filter({ hasText: title })
const capitals = ['Paris', 'Tokyo', 'Cairo', 'Madrid', 'Ottawa', 'Rome', 'Dakar', 'Lima']

/** She knows the first capitals, and takes something else for the others. */
async function playCapitals(page: Page, known: number, graded = false) {
  await card(page, 'Capitals').locator('.play-button').click()
  for (const [place, capital] of capitals.entries()) {
    const options = page.locator('.choices-but')
    await options
      .filter({ [place < known ? 'hasText' : 'hasNotText']: capital })
      .first()
      .click()
    await page.click('.next-button')
    if (!graded) await page.click('.next-button')
  }
}

test('a teacher shares two exercises, sees how her class does, and grades it', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Exerciser', room)
  const ada = first.page
  await card(ada, 'Capitals').locator('.share-button').click()
  const id = await first.shared
  await card(ada, 'Roman').locator('.share-button').click()

  const { page: bo, sent } = await openFor('Bo', 'Exerciser', room, id)
  await expect(cards(bo)).toHaveCount(2)
  await expect(bo.locator('.share-button')).toHaveCount(0)
  await playCapitals(bo, 6)
  await expect(bo.locator('.results')).toBeVisible()
  await bo.click('#home-button')

  // Who comes later changes nothing for those who are there.
  const { page: cy } = await openFor('Cy', 'Exerciser', room, id)
  await expect(ada.locator('.badge')).toHaveText('2')
  await playCapitals(cy, 8)
  await expect(card(bo, 'Capitals')).toContainText('6/8')
  await playCapitals(bo, 7)

  await card(ada, 'Capitals').locator('.result-button').click()
  await ada.click('.detail-button')
  await expect(ada.locator('.answering li')).toHaveText(['Cy', 'Bo'])
  await ada.locator('.answering button', { hasText: 'Bo' }).click()
  await expect(ada.locator('.answers-table .mark[alt="Wrong"]')).toHaveCount(1)
  await ada.click('#home-button')

  await ada.click('#realtime-evaluate-button')
  await bo.click('#home-button')
  await expect(bo.locator('#editor-button')).toHaveCount(0)
  await playCapitals(bo, 1, true)
  await card(bo, 'Capitals').locator('.evaluate-button').click()
  await expect(bo.locator('.answers-table tbody tr')).toHaveCount(8)
  await expect(bo.locator('.mark')).toHaveCount(0)
  await card(ada, 'Capitals').locator('.result-button').click()
  await ada.click('.detail-button')
  await ada.locator('.answering button', { hasText: 'Bo' }).click()
  await expect(ada.locator('.answers-table .mark[alt="Wrong"]')).toHaveCount(7)
  expect(sent.some((message) => message.includes('shared_exercises'))).toBe(false)
})

test('who opens her page to others shares all exercises', async ({ browser, address, classroom }) => {
  const room = { browser, address, presence: classroom.presencePort }
  const ada = await openFor('Ada', 'Exerciser', room)
  const { page: bo } = await openFor('Bo', 'Exerciser', room, await share(ada))
  await expect(cards(bo)).toHaveCount(7)
  await card(ada.page, 'Capitals').locator('.share-button').click()
  await expect(cards(bo)).toHaveCount(6)
})
