import type { Page } from '@playwright/test'
import { classmate } from './child.ts'
import { expect, test } from './library/trial.ts'
import { slowLine } from './slowline.ts'

test.use({ entry: 'race.ts', clocks: true })

const rows = (page: Page) => page.locator('.leaderboard-body .leaderboard-row')
const places = (page: Page) =>
  rows(page).evaluateAll((rows) =>
    rows.map((row) => [...row.children].map((cell) => cell.textContent?.trim() || '⏳').join(' ')),
  )

async function answer(page: Page, times: number) {
  for (let time = 0; time < times; time++) await page.click('#answer')
}

const timeIsUp = (page: Page) => page.clock.runFor(120_000)

test('three children race; the host leaves, and the next one begins again', async ({
  open,
  openElsewhere,
  classroom,
}) => {
  const ada = await open({}, classmate('Ada', classroom.presencePort))
  await ada.click('#network-button')
  await ada.click('#shared-button')
  await expect(ada.locator('.clock')).toHaveText('Time: 02:00')
  await answer(ada, 10) // ten more questions come with the tenth
  await expect(ada.locator('#left')).toHaveText('20')

  const id = await ada.evaluate(() => window.library.getPresenceObject().getSharedInfo()!.id)
  const bo = await openElsewhere({ s: id }, classmate('Bo', classroom.presencePort))
  await expect(bo.locator('#answer')).toHaveText('1')
  await expect(bo.locator('#left')).toHaveText('30')
  await answer(bo, 20) // she asks the host for more
  await expect(bo.locator('#left')).toHaveText('20')
  await expect(ada.locator('#left')).toHaveText('30')

  await timeIsUp(ada)
  await expect.poll(() => places(bo)).toEqual(['1 Ada 10', '2 Bo ⏳'])
  await expect(ada.locator('#restart')).toBeDisabled()

  const cy = await openElsewhere({ s: id }, classmate('Cy', classroom.presencePort))
  await expect(cy.locator('#answer')).toHaveText('1')
  await expect.poll(() => places(bo)).toEqual(['1 Ada 10', '2 Bo ⏳', '3 Cy ⏳'])
  await expect(bo.locator('#left')).toHaveText('20') // the welcome was for Cy

  await ada.close()
  await answer(cy, 2)
  await timeIsUp(cy)
  await expect.poll(() => places(cy)).toEqual(['1 Ada 10', '2 Cy 2', '3 Bo ⏳'])
  await expect(cy.locator('#restart')).toHaveCount(0)
  await timeIsUp(bo)
  await expect.poll(() => places(cy)).toEqual(['1 Bo 20', '2 Ada 10', '3 Cy 2'])

  await bo.click('#restart')
  await expect.poll(() => places(cy)).toEqual(['1 Bo ⏳', '2 Cy ⏳'])
  await expect(cy.locator('#answer')).toBeEnabled()
  await expect(cy.locator('.clock')).toHaveText('Time: 02:00')

  // Who loses the others isn't locked for ever.
  await cy.evaluate(() => window.library.getPresenceObject().leaveNetwork())
  await expect.poll(() => places(cy)).toEqual(['1 Bo 0', '2 Cy ⏳'])
  await timeIsUp(cy)
  await cy.click('#restart')
  await expect.poll(() => places(cy)).toEqual(['1 Cy ⏳'])
})

test('the host’s line hangs while a child’s time runs out: all see the same results, and go on', async ({
  open,
  openElsewhere,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  /** What the host tells the others meanwhile knows nothing of it. */
  async function whileHanging(happens: () => Promise<unknown>) {
    const done = happens()
    line.hang(done)
    await done
  }
  const ada = await open({}, classmate('Ada', line.port))
  await ada.click('#network-button')
  await ada.click('#shared-button')
  await expect(ada.locator('.clock')).toHaveText('Time: 02:00')
  const id = await ada.evaluate(() => window.library.getPresenceObject().getSharedInfo()!.id)
  const join = (name: string) => openElsewhere({ s: id }, classmate(name, classroom.presencePort))
  const bo = await join('Bo')
  await expect(bo.locator('#answer')).toHaveText('1')
  await answer(bo, 3)
  let cy = bo
  await whileHanging(async () => {
    cy = await join('Cy')
    await expect(cy.locator('#users-list')).toContainText('Bo')
    await timeIsUp(bo)
  })
  for (const page of [ada, bo, cy])
    await expect.poll(() => places(page)).toEqual(['1 Bo 3', '2 Ada ⏳', '3 Cy ⏳'])

  for (const page of [cy, ada]) await timeIsUp(page)
  await ada.click('#restart') // from here on she waits for nobody
  await expect(bo.locator('.clock')).toHaveText('Time: 02:00')
  await answer(bo, 9)
  await timeIsUp(ada)
  await whileHanging(async () => {
    await ada.click('#restart')
    await timeIsUp(bo)
  })
  for (const page of [ada, bo, cy])
    await expect.poll(() => places(page)).toEqual(['1 Ada ⏳', '2 Bo ⏳', '3 Cy ⏳'])

  await ada.close()
  for (const page of [bo, cy]) await timeIsUp(page)
  await expect(bo.locator('#restart')).toBeEnabled()
  line.close()
})
