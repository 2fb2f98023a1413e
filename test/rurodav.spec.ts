import type { Page } from '@playwright/test'
import { reachGoal } from '../app/activities/RuroDav.activity/journey.ts'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const waiting = (page: Page) => page.locator('#waiting')

test('the next maze comes when all who are there have reached the goal', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'RuroDav', room)
  const ada = first.page
  const id = await share(first)
  const { page: bo } = await openFor('Bo', 'RuroDav', room, id)
  await reachGoal(bo)
  await expect(waiting(bo)).toHaveText('You did it! One player is still running.')
  const { page: cy } = await openFor('Cy', 'RuroDav', room, id)
  await expect(waiting(bo)).toHaveText('You did it! 2 players are still running.')

  await reachGoal(cy)
  await expect(waiting(cy)).toHaveText('You did it! One player is still running.')
  await reachGoal(ada)
  await expect(waiting(bo)).toBeEmpty()

  // Who leaves holds up nobody, not even as the host.
  await reachGoal(bo)
  await reachGoal(cy)
  await ada.close()
  await reachGoal(bo)
  await expect(waiting(bo)).not.toBeEmpty()
})

test('who comes just as the host leaves gets a maze all the same', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const room = { browser, address, presence: classroom.presencePort }
  const ada = await openFor('Ada', 'RuroDav', { ...room, presence: line.port })
  const id = await share(ada)
  const leave = line.hold()
  const { page: bo } = await openFor('Bo', 'RuroDav', room, id)
  await ada.page.close()
  leave()
  await reachGoal(bo)
  line.close()
})

test('who joins while somebody begins anew stays in the new maze', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const room = { browser, address, presence: classroom.presencePort }
  const ada = await openFor('Ada', 'RuroDav', { ...room, presence: line.port })
  const id = await share(ada)
  const { page: bo } = await openFor('Bo', 'RuroDav', room, id)
  const greet = line.hold()
  const { page: cy } = await openFor('Cy', 'RuroDav', room, id)
  await expect(bo.locator('#users-list')).toContainText('Cy')
  await bo.click('#restart-button')
  await reachGoal(cy)
  greet()
  await expect(ada.page.locator('#users-list')).toContainText('Cy')
  await reachGoal(bo)
  await expect(waiting(cy)).toHaveText('You did it! One player is still running.')
  line.close()
})
