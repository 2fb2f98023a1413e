/*
 * Plays a shared game of sums with several children, each in a page of her own, and checks that
 * their lists of results agree. Openings and clocks are handled per page, so one child's round can
 * end while another still plays. A slow line between one page and the presence server delays
 * messages on purpose. The first test hangs Bo's line, the second delays the host's.
 */
import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const lines = (page: Page) => page.locator('#gameOver li')

/**
 * Expects a score of 0 at the start, since it waits for 1 after the first answer. A question of
 * 3+4 leads to the button 7; without exact, 17 would match too.
 */
async function answer(page: Page, times: number) {
  for (let time = 0; time < times; time++) {
    const [a, b] = (await page.locator('#question').textContent())!.split('+').map(Number) as [number, number]
    await page.getByRole('button', { name: String(a + b), exact: true }).click()
    // Waiting for the score keeps the next turn from reading the question before this click has
    // counted.
    await expect(page.locator('#scorevalue')).toHaveText(String(time + 1))
  }
}

test('children answer the same questions, and all see who has how many points', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort, clocks: true }
  const host = await openFor('Ada', 'ZaveriZodo', room)
  const id = await share(host)
  const ada = host.page
  await expect(ada.locator('#restart-button')).toBeDisabled()
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const { page: bo } = await openFor('Bo', 'ZaveriZodo', { ...room, presence: line.port }, id)
  await expect(bo.locator('#question')).toHaveText((await ada.locator('#question').textContent())!)

  await answer(ada, 2)
  await answer(bo, 1)
  // Moves Ada's clock alone, so her round ends while Bo's goes on.
  await ada.clock.runFor(61_000)
  await expect(lines(ada)).toHaveText(['Ada: 2 ★', 'Bo is still playing'])
  await expect(ada.locator('#restart-button')).toBeDisabled()
  const { page: cy } = await openFor('Cy', 'ZaveriZodo', room, id)
  await expect(lines(ada)).toHaveText(['Ada: 2 ★', 'Bo is still playing', 'Cy is still playing'])
  await bo.clock.runFor(61_000)
  await expect(lines(bo)).toHaveText(['Ada: 2 ★', 'Bo: 1 ★', 'Cy is still playing'])

  // The host leaves; the next one begins again when nobody plays any more.
  await ada.close()
  // Bo, next in line as host, still has to wait: Cy is playing.
  await expect(bo.locator('#restart-button')).toBeDisabled()
  await cy.clock.runFor(61_000)
  await expect(lines(cy)).toHaveText(['Ada: 2 ★', 'Bo: 1 ★', 'Cy: 0 ★'])
  await expect(cy.locator('#again')).toBeDisabled()

  // Somebody joins at the same moment: she doesn't bring the old results back.
  const beginning = (async () => {
    await bo.locator('#again').click()
    const { page } = await openFor('Di', 'ZaveriZodo', room, id)
    return page
  })()
  // The beginning must still be pending here; awaited first, it would be over before the line
  // hangs.
  line.hang(beginning)
  const di = await beginning
  for (const page of [cy, di])
    await expect(page.locator('#question')).toHaveText((await bo.locator('#question').textContent())!)
  await di.clock.runFor(61_000)
  await expect(lines(di)).toHaveText(['Di: 0 ★', 'Bo is still playing', 'Cy is still playing'])

  // Nor is a result lost for who joins while the host can't hear it.
  const joining = openFor('Eve', 'ZaveriZodo', room, id)
  // Cy's round ends once Eve has joined, while Bo's line still hangs until this same promise
  // settles.
  const over = joining.then(() => cy.clock.runFor(61_000))
  line.hang(over)
  await over
  const { page: eve } = await joining
  await expect(eve.locator('#question')).toBeVisible()
  // The last two end at the same moment: what Bo says arrives later.
  line.hang(1000)
  await Promise.all([bo, eve].map((page) => page.clock.runFor(61_000)))
  // With equal points the list follows the order of arrival, so Bo comes last on both pages, even
  // on Bo's own.
  for (const page of [bo, eve])
    await expect(lines(page)).toHaveText(['Di: 0 ★', 'Cy: 0 ★', 'Eve: 0 ★', 'Bo: 0 ★'])
  line.close()
})

test('the next game can begin when the host has left before she heard of a result', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 1000 })
  const room = { browser, address, presence: classroom.presencePort, clocks: true }
  const ada = await openFor('Ada', 'ZaveriZodo', { ...room, presence: line.port })
  const id = await share(ada)
  const { page: bo } = await openFor('Bo', 'ZaveriZodo', room, id)
  await expect(bo.locator('#question')).toBeVisible()
  // Not awaited, because Bo's round has to end while Cy is still joining.
  const joining = openFor('Cy', 'ZaveriZodo', room, id)
  await expect(bo.locator('#users-list')).toContainText('Cy')
  // Half of the line's delay: Ada hears of Cy after about 1000 ms, but of Bo's result not before
  // about 1500, so she can leave in between.
  await bo.waitForTimeout(500)
  await bo.clock.runFor(61_000)
  await expect(ada.page.locator('#users-list')).toContainText('Cy') // who still plays is on its way to the others
  await ada.page.close()

  const { page: cy } = await joining
  await expect(cy.locator('#question')).toBeVisible()
  await cy.clock.runFor(61_000)
  await expect(bo.locator('#again')).toBeEnabled()
  line.close()
})
