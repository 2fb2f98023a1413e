import type { Page } from '@playwright/test'
import { wayToTarget } from '../app/activities/VezoRero.activity/js/hint.ts'
import { openFor, share } from './classmates.ts'
import { expect, test as base } from './pages.ts'
import { slowLine, type SlowLine } from './slowline.ts'

interface Child {
  page: Page
  line: SlowLine
}

interface Fixtures {
  /** Opens an activity for three children who do it together; the line of the third one is the slowest. */
  together(activity: string, clocks?: boolean): Promise<[ada: Child, bo: Child, cy: Child]>
}

const test = base.extend<Fixtures>({
  together: async ({ browser, address, classroom }, use) => {
    const lines = await Promise.all(
      [100, 100, 400].map((delay) => slowLine(classroom.presencePort, { delay })),
    )
    const [one, two, three] = lines as [SlowLine, SlowLine, SlowLine]
    await use(async (activity, clocks) => {
      const room = ({ port }: SlowLine) => ({ browser, address, presence: port, clocks })
      const first = await openFor('Ada', activity, room(one))
      const id = await share(first)
      const bo = await openFor('Bo', activity, room(two), id)
      const cy = await openFor('Cy', activity, room(three), id)
      for (const { page } of [first, bo, cy]) await expect(page.locator('#users-list li')).toHaveCount(2)
      return [
        { page: first.page, line: one },
        { page: bo.page, line: two },
        { page: cy.page, line: three },
      ]
    })
    lines.forEach((line) => line.close())
  },
})

test('three children write one text on a slow line that hangs, and no letter is lost', async ({
  together,
}) => {
  const [ada, bo, cy] = await together('Write')
  const text = async ({ page }: Child) =>
    (await page.locator('#editor p').allTextContents()).join('\n').trimEnd()
  await ada.page.locator('#editor img').waitFor()
  await ada.page.keyboard.press('Control+A')
  await ada.page.keyboard.type('one\ntwo\nthree')
  for (const child of [bo, cy]) await expect.poll(() => text(child)).toBe('one\ntwo\nthree')

  const write = async ({ page }: Child, line: string, words: string) => {
    await page.locator('#editor p', { hasText: line }).click()
    await page.keyboard.press('End')
    await page.keyboard.type(words, { delay: 40 })
  }
  bo.line.hang(2000)
  await Promise.all([
    write(ada, 'one', ' whale swims home'),
    write(bo, 'two', ' sharks wait there'),
    write(cy, 'three', ' crabs hide in the sand'),
  ])
  const story = 'one whale swims home\ntwo sharks wait there\nthree crabs hide in the sand'
  for (const child of [ada, bo, cy]) await expect.poll(() => text(child)).toBe(story)

  // What she writes just before she stops reaches the others too.
  await cy.page.keyboard.type(' and wait', { delay: 20 })
  await cy.page.click('#stop-button')
  for (const child of [ada, bo]) await expect.poll(() => text(child)).toBe(`${story} and wait`)
})

test('three children draw one picture on a slow line that hangs, and no stroke is lost', async ({
  together,
}) => {
  const children = await together('Paint')
  const [ada, bo, cy] = children
  const draw = async ({ page }: Child, from: number, to: number, y: number) => {
    await page.mouse.move(from, y)
    await page.mouse.down()
    await page.mouse.move(to, y, { steps: 8 })
    await page.mouse.up()
  }
  /** Whether something is drawn at these heights, as a child sees it. */
  const drawn = ({ page }: Child, heights: number[]) =>
    page.evaluate((heights) => {
      const board = document.querySelector('canvas')!.getContext('2d')!
      return heights.map((y) => board.getImageData(650, y - 55, 1, 1).data.join(' '))
    }, heights)
  const red = '255 43 52 255'

  cy.line.hang(2000)
  await Promise.all([draw(ada, 500, 800, 150), draw(bo, 500, 800, 250), draw(cy, 500, 800, 350)])
  await Promise.all([draw(ada, 500, 800, 200), draw(bo, 500, 800, 300), draw(cy, 500, 800, 400)])
  for (const child of children) {
    await expect.poll(() => drawn(child, [150, 200, 250, 300, 350, 400])).toEqual(Array(6).fill(red))
  }
})

test('three children play against time on a slow line that hangs, and all see the same results', async ({
  together,
}) => {
  const children = await together('VezoRero', true)
  const [ada, bo, cy] = children
  const solve = async ({ page }: Child) => {
    const target = Number(await page.locator('#target-number').textContent())
    const numbers = page.locator('.list-numbers button')
    const board = (await numbers.allTextContents()).map((number) => ({
      type: 0 as const,
      val: Number(number),
    }))
    for (const { operator, num1, num2 } of wayToTarget(board, target, [], [])) {
      await numbers.getByText(String(num1.val), { exact: true }).first().click()
      await page.locator('.list-operators button').nth('+-*/'.indexOf(operator)).click()
      await numbers.getByText(String(num2.val), { exact: true }).last().click()
    }
    await page.click('#btn-validate')
  }
  const ranks = ({ page }: Child) =>
    page
      .locator('.leaderboard-body .leaderboard-row')
      .evaluateAll((rows) =>
        rows.map((row) => [...row.children].map((cell) => cell.textContent?.trim() || '⏳').join(' ')),
      )

  await Promise.all([solve(bo), solve(cy)])
  ada.line.hang(2000)
  for (const { page } of children) {
    await page.clock.runFor(120_000)
    await page.click('#btn-rankings')
  }
  const solved = expect.stringMatching(/ (Bo|Cy) [1-9]/)
  await expect.poll(() => ranks(ada)).toEqual([solved, solved, '3 Ada 0'])
  const results = await ranks(ada)
  for (const child of [bo, cy]) await expect.poll(() => ranks(child)).toEqual(results)
})
