/*
 * Plays one visit and the return to it: `play` drops and throws two dice and keeps their sum in
 * `read`, which `comeBack` expects to find again, so `play` has to run first.
 */
import { expect, type Page } from '@playwright/test'

/**
 * Matches nothing while the dice roll, so whoever waits for it waits for the final sum.
 */
const sum = (page: Page) => page.locator('#roll:not(.rolling)')
let read = ''

/** Two dice with numbers are dropped and thrown. */
export async function play(page: Page) {
  await page.locator('#volume-button').click()
  await page.locator('#number-button').click()
  const board = page.locator('#board')
  const { width, height } = (await board.boundingBox())!
  await board.click({ position: { x: width / 2 - 100, y: height / 2 } })
  await page.locator('#icosa-button').click()
  await board.click({ position: { x: width / 2 + 100, y: height / 2 } })
  await page.locator('#throw-button').click()
  await expect(sum(page)).toHaveText(/^\d+ \+ \d+ = \d+$/, { timeout: 30_000 })
  read = await sum(page).innerText()
}

export async function comeBack(page: Page) {
  await expect(sum(page)).toHaveText(read)
}
