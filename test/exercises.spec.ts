import type { Locator, Page } from '@playwright/test'
import { child, seat } from './child.ts'
import { expect, test } from './pages.ts'

async function drag(page: Page, from: Locator, to: Locator) {
  await from.hover()
  await page.mouse.down()
  await to.hover({ force: true })
  await page.waitForTimeout(300) // the list makes room
  await to.hover({ force: true })
  await page.waitForTimeout(300)
  await page.mouse.up()
}

/** Where a word begins and ends, from its last letter to its first. */
const ends = (page: Page, word: string) =>
  page.evaluate((word) => {
    const rows = [...document.querySelectorAll('.row-grid')].map((row) =>
      [...row.children].map((cell) => cell.textContent.trim()),
    )
    const steps = [
      [0, 1],
      [1, 0],
      [1, 1],
    ] as const
    for (const [row, letters] of rows.entries())
      for (const column of letters.keys())
        for (const [down, right] of steps)
          if ([...word].every((letter, at) => rows[row + down * at]?.[column + right * at] === letter)) {
            const far = word.length - 1
            return [`${row + down * far}-cell-${column + right * far}`, `${row}-cell-${column}`]
          }
    throw new Error(`There is no ${word}`)
  }, word)

test('rows, lines and words stay under the pointer, also in full screen', async ({ page }) => {
  await seat(page, child('Ada'))
  await page.goto('/activities/Exerciser.activity/index.html?aid=1&a=org.kestwold.Exerciser&n=Exercises')
  const play = (title: string) => page.locator('.card').filter({ hasText: title }).click()

  await play('Vehicles')
  await page.click('#fullscreen-button')
  const [last, first] = await ends(page, 'CANOE')
  await drag(page, page.locator(`[id="${last}"]`), page.locator(`[id="${first}"]`))
  await expect(page.locator('.solved')).toHaveCount(1)
  await page.click('#unfullscreen-button')
  await page.click('#home-button')

  await play('Animal sounds')
  await page.click('#fullscreen-button')
  for (const place of [0, 1, 2, 3]) {
    await drag(page, page.locator('.question').nth(place), page.locator('.answer').nth(3 - place))
  }
  await page.click('.next-button')
  await expect(page.locator('.question:is(.right, .wrong)')).toHaveCount(4)
  await page.click('#unfullscreen-button')
  await page.click('#home-button')

  await play('Roman numerals')
  await page.click('#fullscreen-button')
  const rows = page.locator('.list-item')
  const [one, two, three, ...others] = await rows.allTextContents()
  await drag(page, rows.nth(0), rows.nth(2))
  await expect(rows).toHaveText([two!, three!, one!, ...others])
})
