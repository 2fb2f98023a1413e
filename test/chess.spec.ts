/*
 * Plays chess between two pages that share a game, and follows it by the list of moves. Moves
 * travel through the presence server, so each accepted one is awaited on the other child's page
 * before the reply is clicked; a reply that came too early would be refused. Around the shared
 * games stand a third child who is sent out, a player who leaves, and the journal entries that
 * remain.
 */
import type { Page } from '@playwright/test'
import { classmate, seat } from './child.ts'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

const moves = (page: Page) => page.locator('#ordered-moves li')

async function move(page: Page, from: string, to: string) {
  await page.click(`#${from}`)
  await page.click(`#${to}`)
}

test('two children play, a third one finds the board taken, and who stays goes on', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Chess', room)
  const ada = first.page
  await move(ada, 'e2', 'e4')
  // One move of hers makes two in the list: alone, she gets an answer from the computer.
  await expect(moves(ada)).toHaveCount(2)
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'Chess', room, id)
  await expect(moves(ada)).toHaveCount(0) // a new game for both

  await move(bo, 'e7', 'e5') // not her turn
  await move(ada, 'f2', 'f3')
  await expect(moves(bo)).toHaveText(['f2-f3'])
  await move(bo, 'e7', 'e5')
  await expect(moves(ada)).toHaveCount(2)

  // Seated by hand, because `openFor` waits for the word 'Shared', while Cy's page is to turn her
  // away.
  const cy = await (await browser.newContext()).newPage()
  await seat(cy, classmate('Cy', room.presence))
  await cy.goto(`${address}/activities/Chess.activity/index.html?aid=1&n=Chess&s=${id}`)
  await expect(cy.getByText('Two are playing already')).toBeVisible()
  await cy.waitForURL((url) => !url.pathname.includes('/activities/'))

  await move(ada, 'g2', 'g4')
  await expect(moves(bo)).toHaveCount(3)
  // Mate after four half-moves, f3 e5 g4 Qh4, the quickest there is: White, who is Ada, has lost.
  await move(bo, 'd8', 'h4')
  await expect(ada.locator('#flagDiv')).toHaveClass('YouLost')
  await expect(bo.locator('#flagDiv')).toHaveClass('YouWon')

  await ada.click('#new-button')
  await expect(moves(bo)).toHaveCount(0)
  await move(ada, 'd2', 'd4')
  await expect(moves(bo)).toHaveCount(1)
  await move(bo, 'd7', 'd5')
  await expect(moves(ada)).toHaveCount(2)
  await ada.click('#stop-button')
  await expect(moves(bo)).toHaveCount(3) // the computer plays for her

  // Her journal has this game, and the one that Bo has interrupted.
  await ada.waitForURL((url) => !url.pathname.includes('/activities/'))
  const entries = await ada.evaluate(() =>
    Object.keys(localStorage).flatMap((key) => key.split('vorla_datastore_')[1] ?? []),
  )
  const begun: string[] = []
  for (const entry of entries) {
    await ada.goto(`${address}/activities/Chess.activity/index.html?aid=1&n=Chess&o=${entry}`)
    begun.push(await moves(ada).first().innerText())
  }
  // Sorted, because the order of the storage keys isn't fixed. The game that ended in mate has no
  // entry here.
  expect(begun.sort()).toEqual(['d2-d4', 'e2-e4'])
})
