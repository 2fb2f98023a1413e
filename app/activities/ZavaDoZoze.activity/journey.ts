import { expect, type Page } from '@playwright/test'

const board = (page: Page) => page.locator('#board')
const count = (page: Page) => page.locator('#generation-count')

/** A swift stroke along a row, of which the page hears only the ends. */
export async function play(page: Page) {
  await page.locator('#clear').click()
  await expect(board(page)).toHaveAccessibleName('Living cells: 0')
  const { x, y, width, height } = (await board(page).boundingBox())!
  const at = (column: number) => [x + ((column + 0.5) * width) / 40, y + height / 2 + 5] as const
  await page.mouse.move(...at(10))
  await page.mouse.down()
  for (const column of [12, 11, 12]) await page.mouse.move(...at(column)) // the hand trembles
  await page.mouse.up()
  await expect(board(page)).toHaveAccessibleName('Living cells: 3')

  await board(page).press('Enter') // with the keys, where the pen has ended
  await expect(board(page)).toHaveAccessibleName('Living cells: 2')
  await page.keyboard.press('Enter')

  await page.locator('#play-pause').click()
  await expect(count(page)).not.toHaveText(/^[01]$/) // it goes on by itself
  await page.locator('#play-pause').click()
  await expect(board(page)).toHaveAccessibleName('Living cells: 3')
  await page.locator('#deadCells-button').click()
}

export async function comeBack(page: Page) {
  await expect(board(page)).toHaveAccessibleName('Living cells: 3')
  await expect(count(page)).not.toHaveText('0')
  await expect(page.locator('#deadCells-button')).toHaveClass(/active/)
}
