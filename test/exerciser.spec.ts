/*
 * Plays a class with its exercises: a teacher shares some, children answer, and their results
 * reach her as a badge, a chart and a table. A child knows a chosen number of the first answers,
 * so the score to expect is that number out of five. The second test closes pages one after the
 * other, and looks for the shared exercises and the results on those that remain or come back.
 */
import type { Page } from '@playwright/test'
import { openFor, share } from './classmates.ts'
import { expect, test } from './pages.ts'

const cards = (page: Page) => page.locator('.card')
const card = (page: Page, title: string) => cards(page).filter({ hasText: title })
/**
 * In the order of the fields on the page: the place in this list decides which field an answer
 * goes to.
 */
const answers = ['10 m', '12 km', '4', '25 g', '10 l']

/** She knows the first answers, and leaves the other fields empty. */
async function play(page: Page, known: number) {
  await card(page, 'Percentages').locator('.play-button').click()
  // With 3 known, the first three fields are filled and two stay empty, which gives 3/5.
  for (const [place, answer] of answers.slice(0, known).entries()) {
    await page.locator('.input-freeText').nth(place).fill(answer)
  }
  await page.click('.next-button')
  await page.click('.next-button')
}

test('a teacher shares two exercises, sees how her class does, and grades it', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const first = await openFor('Ada', 'Exerciser', room)
  const ada = first.page
  await card(ada, 'Percentages').locator('.share-button').click()
  // Sharing the first exercise opens the activity to the others as well, so the id comes without a
  // call of `share`.
  const id = await first.shared
  await card(ada, 'Roman').locator('.share-button').click()

  const { page: bo, sent } = await openFor('Bo', 'Exerciser', room, id)
  await expect(cards(bo)).toHaveCount(2)
  await expect(bo.locator('.share-button')).toHaveCount(0)
  await play(bo, 3)
  await expect(bo.locator('.results')).toBeVisible()
  await bo.click('#home-button')

  // Who comes later changes nothing for those who are there.
  const { page: cy } = await openFor('Cy', 'Exerciser', room, id)
  await expect(ada.locator('.badge')).toHaveText('2')
  await play(cy, 5)
  await expect(card(bo, 'Percentages')).toContainText('3/5')
  await play(bo, 4)

  // In full screen, the chart is larger than its renderer knows: this is still the first child's half.
  await card(ada, 'Percentages').locator('.result-button').click()
  await ada.click('#fullscreen-button')
  const { x, y, width, height } = (await ada.locator('.chart canvas').boundingBox())!
  // Two results divide the width, so the halves meet at 0.5. At 0.48 the press is still on the
  // left one, but a small error in scale would move it to the neighbour.
  await ada.mouse.click(x + width * 0.48, y + height / 2)
  await expect(ada.locator('.answers-table thead')).toContainText('Cy')
  await expect(ada.locator('.answering li')).toHaveCount(2) // the quickest first: that depends on the machine
  await ada.locator('.answering button', { hasText: 'Bo' }).click()
  // Bo's second go is the one that counts: four known answers leave one wrong, where his first go
  // would show two.
  await expect(ada.locator('.answers-table .mark[alt="Wrong"]')).toHaveCount(1)
  await ada.click('#unfullscreen-button')
  await ada.click('#home-button')

  await ada.click('#realtime-evaluate-button')
  await bo.click('#home-button')
  await expect(bo.locator('#editor-button')).toHaveCount(0)
  await play(bo, 1)
  await card(bo, 'Percentages').locator('.evaluate-button').click()
  await expect(bo.locator('.answers-table tbody tr')).toHaveCount(5)
  // While the teacher evaluates, Bo gets his five answers without a mark. Her table below has
  // them: one known, four wrong.
  await expect(bo.locator('.mark')).toHaveCount(0)
  await card(ada, 'Percentages').locator('.result-button').click()
  await ada.click('.detail-button')
  await ada.locator('.answering button', { hasText: 'Bo' }).click()
  await expect(ada.locator('.answers-table .mark[alt="Wrong"]')).toHaveCount(4)
  // `openFor` listens before the page loads, so `sent` has what Bo's page has sent from its start.
  // The list of shared exercises must not come from a child.
  expect(sent.some((message) => message.includes('shared_exercises'))).toBe(false)
})

test('a teacher leaves her class by mistake, and finds all of it again', async ({
  browser,
  address,
  classroom,
}) => {
  const room = { browser, address, presence: classroom.presencePort }
  const ada = await openFor('Ada', 'Exerciser', room)
  const id = await share(ada)
  const { page: bo } = await openFor('Bo', 'Exerciser', room, id)
  await expect(cards(bo)).toHaveCount(7)
  // Opened with the network button, the activity shares all seven exercises, and here the same
  // button takes one back: six remain.
  await card(ada.page, 'Vehicles').locator('.share-button').click()
  await expect(cards(bo)).toHaveCount(6)
  await play(bo, 2)
  await bo.click('#home-button')

  // Who comes while she is away has something to play too.
  await ada.page.close()
  // Ada's page is closed, so the six exercises have to reach Cy without it.
  const { page: cy } = await openFor('Cy', 'Exerciser', room, id)
  await expect(cards(cy)).toHaveCount(6)

  const { page: back } = await openFor('Ada', 'Exerciser', room, id)
  // Her choice has come back too, with 'Vehicles' still left out, and she can go on changing it:
  // without 'Capitals', Cy has five.
  await expect(back.locator('.shared-exercise')).toHaveCount(6)
  await card(back, 'Capitals').locator('.share-button').click()
  await expect(cards(cy)).toHaveCount(5)
  await expect(card(bo, 'Percentages')).toContainText('2/5')
  await card(back, 'Percentages').locator('.result-button').click()
  await back.click('.detail-button')
  await expect(back.locator('.answering li')).toHaveText('Bo')

  // What a child has reached stays there for her, also when the child has gone.
  await bo.close()
  // She opened this page with the shared id and no journal entry, so going there again means
  // joining the same class. Bo has left by then, and his result must be there without him.
  const opened = back.url()
  await back.click('#stop-button')
  await back.waitForURL((address) => !address.pathname.includes('/activities/'))
  await back.goto(opened)
  await card(back, 'Percentages').locator('.result-button').click()
  await back.click('.detail-button')
  await expect(back.locator('.answering li')).toHaveText('Bo')
})
