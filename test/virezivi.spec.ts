import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'
import { slowLine } from './slowline.ts'

const cards = (page: Page) => page.locator('.card')
const found = (page: Page) => page.locator('.card.solved')
const points = (page: Page) =>
  page
    .locator('.player')
    .evaluateAll((all) => all.map((one) => one.textContent + one.querySelectorAll('.points img').length))

/** What a child sees: each card, whether it is up, the points, and whose turn it is. */
const board = (page: Page) =>
  page.locator('.card').evaluateAll((all) => all.map((card) => `${card.textContent} ${card.className}`))
const myTurn = (page: Page) => page.locator('.turn[src*="play.svg"]')

async function findPair(page: Page) {
  const hidden = page.locator('.card:not(.solved)')
  const letter = (await hidden.first().textContent())!
  await hidden.first().click()
  await hidden.filter({ hasText: new RegExp(`^${letter.toLowerCase()}$`) }).click()
}

test('two children take turns on one board, whoever comes and goes', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Virezivi', room)
  const ada = first.page
  await findPair(ada)
  await expect(found(ada)).toHaveCount(2)
  const id = await share(first)
  await expect(myTurn(ada)).toBeVisible()

  const { page: bo } = await openFor('Bo', 'Virezivi', room, id)
  await expect(found(bo)).toHaveCount(2)
  await findPair(ada)
  await expect.poll(() => points(bo)).toEqual(['Ada1', 'Bo0'])

  // A third child finds no place, and changes nothing.
  openFor('Cy', 'Virezivi', room, id).catch(() => {}) // her page closes soon
  await expect(ada.getByText('Cy has left')).toBeVisible()
  expect(await points(ada)).toEqual(['Ada1', 'Bo0'])

  // Both press whatever they can, and change the board at the same moment.
  const press = (page: Page) =>
    page.evaluate(async () => {
      for (let index = 0; index < 100; index++) {
        const all = document.querySelectorAll<HTMLElement>('.card')
        all[(index * 7) % all.length]?.click()
        if (index % 40 === 20) document.getElementById('game-reset-button')!.click()
        await new Promise((resolve) => setTimeout(resolve, 20))
      }
    })
  await Promise.all([press(ada), press(bo)])
  await expect(myTurn(ada).or(ada.locator('.turn[src*="sandclock"]'))).toBeVisible()
  await expect
    .poll(async () => (await myTurn(ada).count()) + (await myTurn(bo).count()), { timeout: 10_000 })
    .toBe(1)
  expect(await board(bo)).toEqual(await board(ada))
  expect(await points(bo)).toEqual(await points(ada))

  // The host leaves: the other one goes on, and is host for who comes next.
  await ada.close()
  await expect(myTurn(bo)).toBeVisible()
  await expect.poll(() => points(bo)).toEqual(['Bo0'])
  const { page: di } = await openFor('Di', 'Virezivi', room, id)
  await expect(cards(di)).toHaveCount(16)
  await expect.poll(() => board(di)).toEqual(await board(bo))
})

test('no pair is lost that a child finds while her board goes to the others', async ({
  browser,
  address,
  classroom,
}) => {
  const line = await slowLine(classroom.presencePort, { delay: 200 })
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Virezivi', { ...room, presence: line.port })
  const ada = first.page
  const id = await share(first)
  await expect.poll(() => first.sent.some((message) => message.includes('"type":8'))).toBe(true)
  const arrive = line.hold()
  await findPair(ada)
  arrive()
  await expect(myTurn(ada)).toBeVisible()
  await expect(found(ada)).toHaveCount(2)

  const { page: bo } = await openFor('Bo', 'Virezivi', room, id)
  await findPair(ada)
  for (const page of [ada, bo]) await expect(found(page)).toHaveCount(4)
  line.close()
})
