import { expect, type Page } from '@playwright/test'

const board = (page: Page) => page.locator('#cogwend_canvas')

/** Quickly and badly, as children do. */
async function circle(page: Page, x: number, y: number, radius: number) {
  const at = (turn: number) =>
    [x + radius * 1.1 * Math.sin(turn), y + 60 - radius * 0.9 * Math.cos(turn)] as const
  await page.mouse.move(...at(0))
  await page.mouse.down()
  for (let turn = 0.3; turn < 6.6; turn += 0.3) await page.mouse.move(...at(turn))
  await page.mouse.up()
}

export async function play(page: Page) {
  await circle(page, 250, 250, 80)
  await circle(page, 600, 250, 50)
  await expect(board(page)).toHaveAccessibleName('Gears: 2, chains: 0')
  await page.locator('#chain-button').click()
  await circle(page, 410, 250, 250)
  await expect(board(page)).toHaveAccessibleName('Gears: 2, chains: 1')
  await page.locator('#undo-button').click()
  await page.locator('#redo-button').click()
}

export async function comeBack(page: Page) {
  await expect(board(page)).toHaveAccessibleName('Gears: 2, chains: 1')
}

/** A hand shows it on a board of its own; the child's comes back. */
export async function lookAtHelp(page: Page) {
  await page.locator('#help-button').click()
  await expect(board(page)).toHaveAccessibleName('Gears: 0, chains: 0')
  await board(page).click()
  await expect(board(page)).toHaveAccessibleName('Gears: 2, chains: 1')
}
