import type { Page } from '@playwright/test'
import { unpack } from '../app/lib/vorla-web/kit/packing.ts'
import { classmate, seat } from './child.ts'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const card = (page: Page, kind: number) => page.locator('.poll-card').nth(kind)

/** Chooses one of the answers on view and sends it. */
async function answer(page: Page, place: number) {
  await page.locator('.choices button').nth(place).click()
  await page.click('#submit')
}

test('a teacher asks her class, loses her page, and goes on where she was', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const teacher = await openFor('Ms Bell', 'Vote', room)
  const id = await share(teacher)
  const bell = teacher.page
  const [{ page: ada }, { page: bo }] = [
    await openFor('Ada', 'Vote', room, id),
    await openFor('Bo', 'Vote', room, id),
  ]
  await card(bell, 4).click()
  await answer(ada, 3)
  await expect(bell.locator('#participants')).toContainText('1/2')
  const { page: cy } = await openFor('Cy', 'Vote', room, id)
  await cy.click('#raise-hand')
  await expect(bell.locator('#participants li').first()).toHaveText('Cy')

  // Ada comes back, and has answered.
  await ada.close()
  const { page: adaAgain } = await openFor('Ada', 'Vote', room, id)
  await expect(adaAgain.locator('.waiting')).toContainText('1/3')
  await bell.click('#stop-poll')
  await expect(bo.locator('.chart canvas')).toBeVisible()
  // A moment after a question, the children keep what would be lost with her page.
  const told = () => teacher.sent.map((message) => unpack(JSON.parse(message).data ?? '')).join()
  await expect.poll(told).toContain('"autoStop":true')

  await bell.click('.back-button')
  await card(bell, 0).click()
  await answer(bo, 0)
  await bell.close()
  await expect(cy.locator('.waiting')).toContainText('waiting for the teacher')

  const { page: back } = await openFor('Ms Bell', 'Vote', room, id)
  await back.click('#history-button')
  await expect(back.locator('.history-item')).toHaveText(/Which animal/)
  await back.click('#home-button')
  await card(back, 1).click()
  // Everybody has answered, so the poll ends by itself.
  for (const page of [adaAgain, bo, cy]) await answer(page, 4)
  await expect(back.locator('.numbers')).toContainText('5')
  await expect(cy.locator('.numbers')).toContainText('3')
  await back.click('.back-button')
  await back.click('#history-button')
  await expect(back.locator('.history-item')).toHaveCount(2)

  // She stops by mistake, and opens it again as if she were alone.
  await back.close()
  const { page: anew } = await openFor('Ms Bell', 'Vote', room)
  await card(anew, 0).click()
  await expect(cy.locator('h1')).toHaveText('Did you sleep well?')
})

test('a teacher whose line breaks before anybody has come finds her questions again', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 0 })
  const room = { browser, address, presence: classroom.presencePort }
  const teacher = await openFor('Ms Bell', 'Vote', { ...room, presence: line.port })
  const id = await share(teacher)
  line.hold() // the server doesn't hear that her page is gone
  const bell = await (await browser.newContext()).newPage()
  await seat(bell, classmate('Ms Bell', room.presence))
  await bell.goto(`${teacher.page.url()}&s=${id}`)
  await teacher.page.close()
  await card(bell, 0).click()
  const { page: ada } = await openFor('Ada', 'Vote', room, id)
  await answer(ada, 0)
  await expect(bell.locator('#participants')).toContainText('1/1')
  line.close()
})
