/*
 * Drops and throws dice on shared boards, and waits until the children see the same sum. Rolling
 * takes its time, so a sum is read when the dice lie still, with up to forty seconds for it. Held
 * lines make the children act before they have heard of each other, which is when their boards
 * could drift apart.
 */
import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

/**
 * Chooses the numbered die and drops it at the given place across the board. The first test uses
 * another `x` for each drop, which keeps the dice apart.
 */
async function dropNumbered(page: Page, x: number) {
  await page.click('#volume-button')
  await page.click('#number-button')
  await page.click('#board', { position: { x, y: 250 } })
}

/**
 * Matches nothing while the dice roll, so whoever reads it waits for the end of the throw.
 */
const sum = (page: Page) => page.locator('#roll:not(.rolling)')
const patience = { timeout: 40_000 }

test('two children see the same numbers, also when both drop dice at once or before the line stands', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 100 })
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', '3RIzedor', room)
  const ada = first.page
  await dropNumbered(ada, 640)
  // One die reads like '5 = 5', two like '2 + 5 = 7'; the pattern for four below has three digits
  // with a plus before the last one.
  await expect(sum(ada)).toHaveText(/^\d = \d$/, patience)
  const id = await share(first)

  let release = line.hold()
  const { page: bo } = await openFor('Bo', '3RIzedor', { ...room, presence: line.port }, id)
  await dropNumbered(bo, 400)
  release()
  const sameSum = async () => (await sum(ada).innerText()) === (await sum(bo).innerText())
  for (const page of [ada, bo]) await expect(sum(page)).toHaveText(/^\d \+ \d = \d+$/, patience)
  await expect.poll(sameSum, patience).toBe(true)

  // Both drop a die while Bo's line is held, so neither page knows of the other's: two and two
  // make the four expected on both.
  release = line.hold()
  await dropNumbered(bo, 780)
  await dropNumbered(ada, 500)
  release()
  for (const page of [ada, bo]) await expect(sum(page)).toHaveText(/^(\d \+ ){3}\d = \d+$/, patience)
  await expect.poll(sameSum, patience).toBe(true)

  await bo.click('#throw-button')
  // Sees the dice roll first, or the sum of the previous throw could pass for the new one.
  await expect(bo.locator('#roll')).toHaveClass('rolling')
  await expect(sum(bo)).toHaveText(/=/, patience)
  await expect.poll(sameSum, patience).toBe(true)
  line.close()
})

test('who joins gets the board that was chosen meanwhile', async ({ browser, address, classroom }) => {
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const room = { browser, address, presence: classroom.presencePort }
  const choose = async (page: Page, board: string) => {
    await page.click('#bg-button')
    await page.click(board)
  }
  const ada = await openFor('Ada', '3RIzedor', { ...room, presence: line.port })
  await dropNumbered(ada.page, 640)
  await choose(ada.page, '#wood')
  const id = await share(ada)
  const { page: bo } = await openFor('Bo', '3RIzedor', room, id)
  await expect(sum(bo)).toHaveText(/=/, patience)

  // It is Ada's line that is held: her page chose the wood, and can greet Cy only after Bo has
  // changed the board. Her late word must not bring the wood back.
  const greet = line.hold()
  const { page: cy } = await openFor('Cy', '3RIzedor', room, id)
  // Bo has to know of Cy before he chooses, so that his choice falls after her coming.
  await expect(bo.locator('#users-list')).toContainText('Cy')
  await choose(bo, '#green-board')
  greet()
  await expect(sum(cy)).toHaveText(/=/, patience)
  await cy.click('#bg-button')
  await expect(cy.locator('#green-board')).toHaveAttribute('aria-pressed', 'true')
  line.close()
})
