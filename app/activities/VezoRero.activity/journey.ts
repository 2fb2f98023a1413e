/*
 * Plays one question to its end by following the hints, then begins a game against the clock and
 * makes a single step in it. `comeBack` builds on exactly this state: one step made and less than
 * a half minute gone.
 */
import { expect, type Page } from '@playwright/test'

const numbers = (page: Page) => page.locator('.list-numbers button')

/** Makes the step that the hint names. */
async function followHint(page: Page) {
  await page.locator('#hint-button').click()
  const [a, operator, b] = (await page.locator('#hint-text').textContent())!.split(' ')
  const number = (value: string) => numbers(page).getByText(value, { exact: true })
  await number(a!).first().click()
  // The place of the sign in this text is the place of its button, so both must keep the same
  // order.
  await page.locator('.list-operators button').nth('+-x/'.indexOf(operator!)).click()
  // The first number was taken from the front, this one from the back, so "5 + 5" picks two
  // different buttons.
  await number(b!).last().click()
}

export async function play(page: Page) {
  while (!(await page.locator('#btn-validate').isVisible())) await followHint(page)
  await page.locator('#btn-validate').click()
  await expect(page.locator('.my-solution .slot.target')).toBeVisible()

  await page.locator('#timer-button').click()
  await page.locator('#second-timer-button').click()
  await page.locator('#btn-again').click()
  await followHint(page)
}

/** The race against time goes on. */
export async function comeBack(page: Page) {
  await expect(page.locator('.clock')).toHaveText(/04:[345]\d/)
  await expect(numbers(page)).toHaveCount(4)
  await page.locator('#undo-button').click()
  await expect(numbers(page)).toHaveCount(5)
}
